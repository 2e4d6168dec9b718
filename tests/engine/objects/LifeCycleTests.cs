/*
 * Checks when the callbacks of components run, as objects enter, change parents, are switched,
 * end, or are left behind by a scene change. Witness components add lines such as "a create" to
 * one static list, and Expect compares that list with the wanted lines and then empties it. A test
 * makes its objects with Part or SceneObject.Create, lets frames pass, and asks for exactly the
 * lines since the last check. Tests without such lines look at children, links, roots or logged
 * errors instead.
 */
using ENGINE;

namespace TESTS.ENGINE;

public class LifeCycleTests : WorldTest
{
    /// <summary>
    /// Static, because the nested witnesses hold no reference to the test. xUnit runs the tests of
    /// one class one after another, so they don't mix their lines.
    /// </summary>
    static readonly List<string> _calls = [];

    sealed class Witness : SceneComponent
    {
        /// <summary>
        /// Runs after "update" is noted, so whatever it causes at once stands behind that line.
        /// </summary>
        public Action<Witness>? Updating;

        protected override void OnCreate() => Say("create");
        protected override void OnEnable() => Say("enable");
        protected override void OnStart() => Say("start");
        protected override void OnUpdate()
        {
            Say("update");
            Updating?.Invoke(this);
        }
        protected override void OnDisable() => Say("disable");
        protected override void OnDestroy() => Say("destroy");

        void Say(string what) => _calls.Add($"{Object.Name} {what}");
    }

    /// <summary>
    /// xUnit makes a new instance for each test, so this removes the lines an earlier test left in
    /// the static list.
    /// </summary>
    public LifeCycleTests() => _calls.Clear();

    /// <summary>
    /// Order and number must both match. Without arguments it asserts that nothing was called since
    /// the last check.
    /// </summary>
    static void Expect(params string[] calls)
    {
        Assert.Equal(calls, _calls);
        _calls.Clear();
    }

    /// <summary>
    /// Attaches the witness before the object belongs to a scene, so "create" is not heard until
    /// Enter or a scene load brings the object in.
    /// </summary>
    static SceneObject Part(string name, SceneObject? parent = null)
    {
        var part = new SceneObject(name, parent);
        part.Attach(new Witness());
        return part;
    }

    [Fact]
    public void A_scene_is_created_then_enabled_then_started_and_leaves_before_the_next_one()
    {
        SceneObject[] Build(string a, string b) => [Part(a), Part(b)];
        Scenes.Load("first", () => Build("a", "b"));
        World.Step();
        Expect("a create", "b create", "a enable", "b enable");
        // Creating and enabling fill the first frame; start waits for the next one, where all
        // starts come before the first update.
        World.Step();
        Expect("a start", "b start", "a update", "b update");
        Scenes.Load("second", () => Build("c", "d"));
        World.Step();
        // The old scene still gets its update in the frame of the change. Then it goes in whole
        // rounds, all disables before all destroys, before anything new is created.
        Expect("a update", "b update", "a disable", "b disable", "a destroy", "b destroy", "c create", "d create", "c enable", "d enable");
    }

    [Fact]
    public void An_inactive_part_waits_for_its_first_activation()
    {
        var root = Part("root");
        Part("child", root).SetActive(false);
        root.Enter(null);
        World.Step();
        Expect("root create", "root enable", "root start", "root update");
        // Switches the child on in the midst of root's update: create and enable follow at once,
        // but start waits for the next frame and there precedes root's update.
        root.Get<Witness>()!.Updating = _ => root.Find("child")!.SetActive(true);
        World.Step();
        Expect("root update", "child create", "child enable");
        World.Step();
        Expect("child start", "root update", "child update");
        // No step follows, so the disables must come from the call itself, parent before child.
        root.SetActive(false);
        Expect("root disable", "child disable");
    }

    [Fact]
    public void What_is_destroyed_is_gone_at_once_and_says_goodbye_at_the_end_of_the_frame()
    {
        var root = SceneObject.Create("root");
        var child = Part("child");
        child.Enter(root);
        var link = new Link<Witness>(child.Get<Witness>());
        World.Step();
        // Drops the lines from entering and the first frame, so that only the end is compared
        // below.
        _calls.Clear();
        child.Destroy();
        Assert.Empty(root.Children);
        Assert.Null(link.Value);
        Assert.Null(Scenes.Find<Witness>());
        Assert.Equal("child", child.Name);
        // The child has already left its parent, the link and the search, yet no callback has run;
        // these come with the next step.
        Expect();
        World.Step();
        Expect("child disable", "child destroy");
    }

    [Fact]
    public void What_comes_to_something_destroyed_goes_with_it()
    {
        // The parent carries no witness. "moved" enters before the parent is destroyed and so goes
        // through its whole end, while "born" enters afterwards and is not even created.
        var (parent, moved, born) = (SceneObject.Create("parent"), Part("moved"), Part("born"));
        moved.Enter(null);
        parent.Destroy();
        moved.SetParent(parent);
        born.Enter(parent);
        World.Step();
        Expect("moved create", "moved enable", "moved disable", "moved destroy");
    }

    sealed class Single : SceneComponent
    {
        /// <summary>
        /// Static, so it outlasts the test: the first instance keeps the place, and each later one
        /// destroys itself while it is being created.
        /// </summary>
        static Single? _first;

        protected override void OnCreate()
        {
            if ((_first ??= this) != this)
                Destroy();
        }
    }

    [Fact]
    public void The_copy_of_a_component_is_found_though_others_end_themselves()
    {
        var part = SceneObject.Create("part");
        part.Add<Single>();
        // Copies the whole object and returns the copied witness. The copied Single finds the
        // place taken and ends itself, so the witness must be found though its neighbour vanishes
        // during creation.
        var copy = SceneObject.Create(part.Add<Witness>());
        Assert.Same(copy, Assert.Single(copy.Object.Components));
    }

    sealed class Mourner : SceneComponent
    {
        /// <summary>
        /// Tries to create an object while its own scene is being torn down.
        /// </summary>
        protected override void OnDestroy() => SceneObject.Create("flower").Add<Witness>();
    }

    [Fact]
    public void Nothing_is_born_into_a_scene_that_ends()
    {
        SceneObject.Create("mourner").Add<Mourner>();
        Scenes.Load("next", () => []);
        World.Run(0.1f);
        Assert.Empty(Scenes.Roots);
        Expect();
    }

    [Fact]
    public void What_outlives_its_scene_still_ends_in_its_time()
    {
        var toast = SceneObject.Create("toast");
        // The delay must go on counting across the scene change: still there after 0.4 seconds,
        // gone after 0.6.
        toast.OutlivesScenes = true;
        toast.Destroy(0.5f);
        Scenes.Load("next", () => []);
        World.Run(0.4f);
        Assert.Same(toast, Assert.Single(Scenes.Roots));
        World.Run(0.2f);
        Assert.Empty(Scenes.Roots);
    }

    [Fact]
    public void Whoever_waits_for_a_scene_hears_that_it_could_not_be_built()
    {
        // The call itself does not throw. The builder's failure reaches the caller through
        // GetResult and is also logged once.
        var loading = Scenes.Load("broken", () => throw new InvalidOperationException("no ground"));
        World.Run(0.1f);
        Assert.Throws<InvalidOperationException>(() => loading.GetResult());
        Assert.Contains("no ground", Assert.Single(Errors));
    }

    [Fact]
    public void Children_may_move_away_while_they_are_walked()
    {
        var (from, to) = (SceneObject.Create("from"), SceneObject.Create("to"));
        foreach (var name in new[] { "a", "b", "c" })
            SceneObject.Create(name, from);
        // Each SetParent takes a child out of the very list being walked; none may be skipped, and
        // their order must hold.
        foreach (var child in from.Children)
            child.SetParent(to);
        Assert.Equal(["a", "b", "c"], to.Children.Select(child => child.Name));
        Assert.Empty(from.Children);
    }

    [Fact]
    public void A_failure_ends_only_its_own_call_and_is_said_once_with_the_path_of_the_object()
    {
        var bad = Part("bad");
        var good = Part("good");
        bad.Enter(null);
        good.Enter(null);
        // Throws in every frame of the run, yet a single error is expected, and "good" is still
        // updated after it.
        bad.Get<Witness>()!.Updating = _ => throw new InvalidOperationException("broken");
        World.Run(0.1f);
        Assert.Contains("good update", _calls);
        Assert.Contains("broken", Assert.Single(Errors));
        Assert.Contains("bad.Witness", Errors[0]);
    }

    [Fact]
    public void Links_to_a_pooled_object_end_with_its_use()
    {
        var body = Part("body");
        body.Enter(null);
        var link = new Link<SceneObject>(body);
        Assert.Same(body, link.Value);
        // Ends the use without destroying the object: the older link goes empty, while a link made
        // afterwards finds the same object.
        body.EndUse();
        Assert.Null(link.Value);
        Assert.Same(body, new Link<SceneObject>(body).Value);
    }

    [Fact]
    public void A_frame_in_which_nothing_happens_leaves_no_garbage()
    {
        // Lets start callbacks and other first-time allocations pass before the measured second.
        World.Run(1);
        Assert.Equal(0, GarbageOf(() => World.Run(1)));
    }
}
