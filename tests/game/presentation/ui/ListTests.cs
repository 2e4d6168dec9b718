using ENGINE;
using ENGINE.CANVAS;
using ENGINE.CONTENT;
using ENGINE.INPUT;
using GAME.DATA;
using GAME.PRESENTATION.UI;
using TESTS.CONTENT;

namespace TESTS.GAME.PRESENTATION;

public class ListTests : WorldTest
{
    static SceneObject Open(string view)
    {
        Written.Load(
            $$$"""
            Template ROW: {UI_SCROLLNODE_CommonNodeUI: {OnShowEvent: this.SetActive(true), OnHideEvent: this.SetActive(false)}}
            Template _BRANCH: {UI_TREENODE_CommonNodeUI: {OnShowEvent: this.SetActive(true), OnHideEvent: this.SetActive(false)}}
            Template GROUP from _BRANCH:
            Template LEAF from _BRANCH:
            Scene ROOM:
              /View: { {{{view}}}, /Rows: {/Header: , /Other from ROW: } }
            """);
        Scenes.Load(Content.Get<Scene>("ROOM")!);
        World.Step();
        return Scenes.Roots[0];
    }

    static string Shown(ScrollView view) => string.Join(' ', view.Nodes.Where(node => node.Object.ActiveSelf).Select(node => $"{node.SortIndex}{node.GetData<string>()}"));

    [Theory]
    [InlineData("DESTROY", 2, 0, "1e 2f")]
    [InlineData("HIDE", 4, 2, "1e 2f")]
    [InlineData("INACTIVE", 4, 2, "1e 2f")]
    [InlineData("NOTHING", 4, 2, "1e 2f 3c 4d")]
    public void A_list_is_filled_again_with_the_rows_that_it_kept(string mode, int rows, int reused, string shown)
    {
        var view = Open($"ScrollView: {{container: /Rows, headerNode: /Header, templateNode: /Other, clearNodesType: {mode}}}").Get<ScrollView>()!;
        view.CreateNodes(["a", "b", "c", "d"], null);
        Assert.Equal("1a 2b 3c 4d", Shown(view));
        var first = view.Nodes;
        view.CreateNodes(["e", "f"], null);
        Assert.Equal(shown, Shown(view));
        Assert.Equal(rows, view.Nodes.Count);
        Assert.Equal(reused, view.Nodes.Take(2).Intersect(first).Count());
        view.CreateNode("g", null);
        Assert.Equal($"{shown} {shown.Split(' ').Length + 1}g", Shown(view));
        view.ForceClearNodes();
        Assert.Empty(view.Nodes);
        Assert.NotNull(view.Object.Find("Rows/Header"));
    }

    [Fact]
    public void Rows_are_appended_after_the_last_and_tell_what_was_chosen()
    {
        var view = Open("ScrollView: {container: /Rows, templateNode: ROW, clearNodesType: INACTIVE}").Get<ScrollView>()!;
        view.ForceClearNodes();
        var chosen = "";
        foreach (var text in new[] { "a", "b", "c" })
            view.CreateNode(text, data => chosen += data);
        Assert.Equal("1a 2b 3c", Shown(view));
        var row = (UI_SCROLLNODE_CommonNodeUI)view.Nodes[1];
        row.OnAction();
        row.OnAction("x");
        Assert.Equal("bx", chosen);
        view.ClearNodes();
        view.CreateNode("d", null);
        view.CreateNode("e", null);
        Assert.Equal("1d 2e", Shown(view));
    }

    /// <summary>Each row with the number that it had before; a new or newly filled one with none.</summary>
    static string Kept(ScrollView view, List<ScrollNode> before, List<int> uses) => string.Join(' ', view.Nodes
        .Where(node => node.Object.ActiveSelf)
        .Select(node => $"{node.GetData<string>() ?? "-"}{(before.IndexOf(node) is >= 0 and var at && uses[at] == node.Object.Use ? at + 1 : "")}"));

    [Theory]
    [InlineData("a b c", "x a b c", "x a1 b2 c3")]
    [InlineData("a b c", "b c", "b2 c3")]
    [InlineData("a b c", "c b a", "c3 b2 a1")]
    [InlineData("a b - - -", "a b x - -", "a1 b2 x -4 -5")]
    [InlineData("a b - -", "b - - -", "b2 - -3 -4")]
    [InlineData("a a b", "a b a", "a1 b3 a2")]
    public void A_thing_that_is_still_there_keeps_its_row(string before, string after, string kept)
    {
        foreach (var mode in new[] { "DESTROY", "HIDE", "INACTIVE" })
        {
            var view = Open($"ScrollView: {{container: /Rows, templateNode: ROW, clearNodesType: {mode}}}").Get<ScrollView>()!;
            view.ForceClearNodes();
            view.CreateNodes(Things(before), null);
            var rows = view.Nodes;
            var uses = rows.ConvertAll(node => node.Object.Use);
            view.CreateNodes(Things(after), null);
            Assert.Equal(kept, Kept(view, rows, uses));
        }

        static List<string?> Things(string text) => [.. text.Split(' ').Select(thing => thing == "-" ? null : thing)];
    }

    [Fact]
    public void Bags_are_one_thing_if_they_hold_one_and_stacks_that_look_alike_are_two()
    {
        var view = Open("ScrollView: {container: /Rows, templateNode: ROW, clearNodesType: INACTIVE}").Get<ScrollView>()!;
        view.ForceClearNodes();
        var (arrows, others) = (new List<int> { 5 }, new List<int> { 5 });
        view.CreateNodes([Of(arrows, 1), Of(others, 1)], null);
        var (first, second) = (view.Nodes[0], view.Nodes[1]);
        view.CreateNodes([Of(others, 1), Of(arrows, 1)], null);
        Assert.Equal([second, first], view.Nodes);
        var use = first.Object.Use;
        view.CreateNodes([Of(others, 1), Of(arrows, 2)], null);
        Assert.NotEqual(use, first.Object.Use);

        static Structure Of(object stack, float price)
        {
            var bag = new Structure();
            bag.Set("ITEM_CONTAINER", stack);
            bag.Set("PRICE_PERCENT", price);
            return bag;
        }
    }

    [Fact]
    public void The_keys_and_the_place_stay_until_a_list_shows_something_else()
    {
        Written.Load(
            """
            Template ROW: {size: 0 100, Button: , UI_SCROLLNODE_CommonNodeUI: }
            Scene ROOM:
              /Screen:
                Canvas:
                /View:
                  size: 200 300
                  ScrollArea: {content: /Rows}
                  ScrollView: {container: /Rows, templateNode: ROW, clearNodesType: INACTIVE, emptyNode: /Nothing}
                  /Rows: {anchor: top, Stack: }
                  /Nothing: {Button: }
            """);
        Scenes.Load(Content.Get<Scene>("ROOM")!);
        World.Step();
        var view = Scenes.Find<ScrollView>()!;
        Fill("abcdefgh");
        for (var i = 0; i < 5; i++)
        {
            Input.Tap(Key.TAB);
            World.Run(0.05f);
        }
        var place = view.Object.Get<ScrollArea>()!.Content!.Rect;
        Assert.Equal(('e', 200), Now());
        Fill("xabcdefgh");
        Assert.Equal('e', Now().Thing);
        Fill("xabcdfgh");
        Assert.Equal(('f', 200), Now());
        Fill("stuvwxyz");
        Assert.Equal(200, Now().Place);
        Fill("abcdefgh");
        Assert.Equal(0, Now().Place);
        Fill("");
        Assert.Equal("Nothing", Focus.Current!.Object.Name);
        Fill("a");
        Assert.False(view.Object.Find("Nothing")!.ActiveSelf);

        void Fill(string things)
        {
            view.CreateNodes(things.ToList(), null);
            World.Run(0.05f);
        }

        (char Thing, int Place) Now() => (Focus.Current!.Object.Get<ScrollNode>()!.GetData<char>(), (int)MathF.Round(place.AnchoredPosition.Y));
    }

    [Fact]
    public void A_scroll_area_stays_inside_its_bounds()
    {
        var restriction = Open("ScrollArea: {content: /Rows}, ScrollViewRestriction: {scrollRect: ScrollArea, content: /Rows, leftBottom: 0 -100, rightTop: 0 0}").Get<ScrollViewRestriction>()!;
        var content = restriction.Object.Find("Rows")!.Rect;
        content.AnchoredPosition = new Vector2(10, -150);
        restriction.Object.Get<ScrollArea>()!.OnValueChangedEvent.Invoke(default);
        Assert.Equal(new Vector2(0, -100), content.AnchoredPosition);
    }

    static DataTree<string> Quests()
    {
        var tree = new DataTree<string>();
        var camp = tree.Add("camp");
        camp.Add("soup").Add("spoon");
        camp.Add("oil");
        tree.Add("quarry");
        return tree;
    }

    static TreeView OpenTree(bool isOpen)
    {
        var view = Open($"TreeView: {{container: /Rows, templateGroupNode: GROUP, templateNode: LEAF, isNodesOpened: {(isOpen ? "true" : "false")}}}").Get<TreeView>()!;
        view.CreateNodes(Quests(), null);
        return view;
    }

    static IEnumerable<TreeNode> Nodes(TreeView view) => view.Object.GetAllBelow<TreeNode>(alsoInactive: true);
    static string Seen(TreeView view) => string.Join(' ', Nodes(view).Where(node => node.Object.ActiveSelf).Select(node => node.GetData<string>()));

    [Fact]
    public void A_tree_becomes_numbered_rows()
    {
        var rows = Nodes(OpenTree(true)).Select(node => $"{node.GetData<string>()} {node.Index} {node.Depth} {node.IsGroup}");
        Assert.Equal(["camp 1 0 True", "soup 101 1 True", "spoon 201 2 False", "oil 102 1 False", "quarry 2 0 True"], rows);
    }

    [Fact]
    public void Closing_hides_the_whole_branch_and_opening_brings_back_what_was_open()
    {
        var view = OpenTree(true);
        var (camp, soup) = (Nodes(view).First(), Nodes(view).ElementAt(1));
        camp.OnHierarchyButtonClick();
        Assert.Equal("camp quarry", Seen(view));
        camp.OnHierarchyButtonClick();
        Assert.Equal("camp soup spoon oil quarry", Seen(view));
        soup.Close();
        camp.Close();
        camp.Open();
        Assert.Equal("camp soup oil quarry", Seen(view));
        Assert.Equal("camp quarry", Seen(OpenTree(false)));
    }

    [Fact]
    public void A_closed_group_stays_closed_when_the_tree_is_filled_again()
    {
        var view = OpenTree(true);
        Nodes(view).ElementAt(1).Close();
        var quests = Quests();
        quests.First().First().Add("salt");
        quests.Add("shore").Add("shell");
        view.CreateNodes(quests, null);
        Assert.Equal("camp soup oil quarry shore shell", Seen(view));
        Nodes(view).ElementAt(1).Open();
        Assert.Equal("camp soup spoon salt oil quarry shore shell", Seen(view));
    }

    [Fact]
    public void Two_can_walk_over_a_branch_at_once()
    {
        var tree = Quests();
        Assert.Equal(4, tree.SelectMany(_ => tree).Count());
    }
}
