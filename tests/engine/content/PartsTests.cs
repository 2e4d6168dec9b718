using ENGINE;
using ENGINE.CONTENT;

namespace TESTS.CONTENT;

public class PartsTests : WorldTest
{
    const string Tower = """
        Layer: [AIR, STONE]
        WareSO: [ROPE]
        TraitSO: [OLD]
        Template TOWER from _TOWER:
          layer: STONE
          /Top/Bell: {Bell: {tone: g, rule: 3}, turn: 90}
          /Top/Lamp+: {at: 0 1 0}
          Diary:
            lamp: /Lamp
        Template _TOWER:
          tag: Tower
          Diary: {bell: /Top/Bell, door: /Door, linked: /Bell, bells: /Top/*}
          /Door from _DOOR: {at: 0 0 1}
          /Top:
            at: 0 5 0
            /Bell:
              Bell: {OnRingEvent: Diary.Note()}
        Template _DOOR: {scale: 2, active: false}
        Scene TOWN:
          /Tower from TOWER:
            at: [10 0 0, 20 0 0]
            scale: [1, 2]
            /Top/Bell:
              Bell:
                OnRingEvent+: /Door.SetActive(true)
                OnCountEvent: Diary.Count
          /Well: {Diary: {bell: /Tower 2/Top/Bell}}
          /Well 2 from /Well: {at: 1}
        """;

    [Fact]
    public async Task Loads_a_scene_whose_parts_and_wires_point_at_each_other()
    {
        Written.Load(Tower);
        var loading = Scenes.Load(Content.Get<Scene>("TOWN")!);
        World.Step();
        Assert.Equal("TOWN", await loading);
        Assert.Equal(["Tower 1", "Tower 2", "Well", "Well 2"], Scenes.Roots.Select(root => root.Name));

        var tower = Scenes.Roots[1];
        var diary = tower.Get<Diary>()!;
        var bell = tower.Find("Top/Bell")!.Get<Bell>()!;
        Assert.Equal((1, "Tower", new Vector3(20, 0, 0)), (tower.Layer, tower.Tag, tower.Position));
        Assert.Equal((new Vector3(20, 10, 0), Vector3.One), (bell.Object.Position, Scenes.Roots[0].LocalScale));
        Assert.Equal(new Vector3(20, 12, 0), diary.lamp!.Position);
        Assert.Equal([bell, bell, bell, Scenes.Roots[2].Get<Diary>()!.bell], [diary.bell, diary.linked.Value, diary.bells.Single(), Scenes.Roots[3].Get<Diary>()!.bell]);

        Assert.False(diary.door!.IsActive);
        bell.Ring();
        Assert.True(tower.Find("Door")!.IsActive);
        Assert.Equal(["nothing", "1.0"], diary.Lines);
        Assert.False(Scenes.Roots[0].Find("Door")!.IsActive);
    }

    [Fact]
    public void Copies_of_living_objects_point_into_the_copy_and_start_afresh()
    {
        Written.Load(Tower);
        var first = Content.Get<Template>("TOWER")!.Create(new Vector3(1, 2, 3), Maths.Euler(0, 90, 0));
        var bell = first.GetBelow<Bell>()!;
        bell.tone = "a";
        bell.OnRingEvent.Raised += () => bell.Rung = 100;
        bell.Ring();

        var second = first.Copy(first);
        var copy = second.GetBelow<Bell>()!;
        copy.Ring();

        Assert.Equal(("a", 1, 1), (copy.tone, copy.Rung, second.Get<Diary>()!.Lines.Count));
        Assert.Equal((first, copy, 1), (second.Parent, second.Get<Diary>()!.bell, first.Get<Diary>()!.Lines.Count));
        Assert.Equal(copy.tone, SceneObject.Create(bell).tone);
        Assert.Equal((true, false), (copy.rule!.Holds(3), copy.rule.Holds(4)));
    }

    /// <summary>What a bell's event is wired to, and what the diary above it then holds.</summary>
    [Theory]
    [InlineData("OnRingEvent: Diary.Note()", "nothing")]
    [InlineData("OnRingEvent: Diary.Note(\"a. b (c)\")", "a. b (c)")]
    [InlineData("OnRingEvent: Diary.Count(3)", "3.0")]
    [InlineData("OnRingEvent: Diary.Weight(2.5)", "weight 2.5")]
    [InlineData("OnRingEvent: Diary.Paint(WILD)", "WILD False")]
    [InlineData("OnRingEvent: Diary.Greet(/Bell)", "bell c")]
    [InlineData("OnCountEvent: Diary.Count", "1.0")]
    [InlineData("OnCountEvent: Diary.Weight", "weight 1.0")]
    [InlineData("OnGuestEvent: Diary.Greet(Bell)", "bell c")]
    [InlineData("OnRingEvent: [/Bell.Bell.tone, Diary.Note()]", "content/test.yaml:3: Bell has no operation tone")]
    [InlineData("OnRingEvent: Dairy.Note()", "content/test.yaml:3: there is no Dairy here: write this, a /Part, a component, or an asset with its class before it (did you mean Diary?)")]
    [InlineData("OnRingEvent: Diary.Notes()", "content/test.yaml:3: Diary has no operation Notes (did you mean Note?)")]
    [InlineData("OnRingEvent: Diary.Count(many)", "content/test.yaml:3: Count(many) doesn't fit: there is Count(float)")]
    [InlineData("OnCountEvent: Diary.Note", "content/test.yaml:3: Note(int) doesn't fit: there is Note() and Note(string)")]
    [InlineData("OnGuestEvent: Diary.Greet", "content/test.yaml:3: Greet(object) doesn't fit: there is Greet(Bell) and Greet(Diary)")]
    [InlineData("OnRingEvent: Diary.Greet(none)", "content/test.yaml:3: Greet(none) could be Greet(Bell) or Greet(Diary): name the one")]
    [InlineData("OnRingEvent: Note", "content/test.yaml:3: \"Note\" is no call: write Target.Operation, Target.Operation() or Target.Operation(3)")]
    [InlineData("OnRingEvent: TraitSO OLD.Grow()", "content/test.yaml:3: there is no TraitSO OLD")]
    public void Wires_an_event_to_the_one_operation_that_fits(string wire, string expected)
    {
        var text = $"Template TOWER:\n  Diary:\n  /Bell: {{Bell: {{{wire}}}}}";
        if (expected.StartsWith("content/test.yaml"))
        {
            Assert.Equal([expected], Written.Problems(text));
            return;
        }
        Written.Load(text);
        var tower = Content.Get<Template>("TOWER")!.Create();
        tower.GetBelow<Bell>()!.Ring();
        Assert.Equal([expected], tower.Get<Diary>()!.Lines);
    }

    [Fact]
    public void Wires_in_a_circle_end_in_one_failure()
    {
        Written.Load("Template TOWER: {Bell: {OnRingEvent: [Bell.Ring(), Bell.Ring()]}}");
        var bell = Content.Get<Template>("TOWER")!.Create<Bell>();
        Guard.Run(bell, bell => bell.Ring());

        Assert.StartsWith("System.InsufficientExecutionStackException", Assert.Single(Errors));
    }

    /// <summary>A line in a copy of a tower, and what is said about it.</summary>
    [Theory]
    [InlineData("/Tor: {at: 1}", "there is no part /Tor to change: write /Tor+ to add one (did you mean Top or Door?)")]
    [InlineData("/Top+: {at: 1}", "there is a part /Top already")]
    [InlineData("/A.b+: {at: 1}", "\"A.b\" is no name for a part: one word, and perhaps a number, without / . ( + *")]
    [InlineData("/New frm _DOOR+: {at: 1}", "\"New frm _DOOR\" is no name for a part: one word, and perhaps a number, without / . ( + *")]
    [InlineData("Diary from DOOR: {lamp: none}", "only things and parts take over something, Diary can't")]
    [InlineData("/New+: {at: [1, 2, 3], turn: [1, 2]}", "turn has 2 values for 3 places")]
    [InlineData("at: 0 -2", "\"0 -2\" is a place on a canvas: in the world, write right, up and forward")]
    [InlineData("turn: [1, 2]", "turn wants one value, not a list")]
    [InlineData("Bell: {tone: a}", "there is no Bell here to change: write Bell+ to add one")]
    [InlineData("Diary+:", "there is a Diary here already: a second one needs a name")]
    [InlineData("Beel+:", "there is no component Beel (did you mean Bell?)")]
    [InlineData("colour: 3", "a part has no setting colour (there is at, turn")]
    [InlineData("diary: {lamp: /Lamp}", "a part has no setting diary (did you mean Diary?)")]
    [InlineData("Rope+:", "Rope needs bell (Bell)")]
    [InlineData("Rope+: {bell: /Bel}", "there is no part /Bel (did you mean Bell?)")]
    [InlineData("active: yes", "\"yes\" is not true or false")]
    [InlineData("Diary: {bell: /Top/Bel}", "there is no part /Top/Bel (did you mean Bell?)")]
    [InlineData("Diary: {bell: /Door}", "/Door has no Bell")]
    [InlineData("Diary: {door: ROPE}", "there is no SceneObject ROPE on this part or above it, and no template of that name")]
    [InlineData("/Second+: {/Door: , Diary: {door: /Side}, /A: {/Side: }, /B: {/Side: }}", "/Side could be /X/Second/A/Side or /X/Second/B/Side")]
    [InlineData("/Self+ from LOOP: {at: 1}", "LOOP holds itself")]
    public void Says_what_is_wrong_in_a_copy(string line, string expected)
    {
        var problems = Written.Problems(Tower + $"\nTemplate LOOP:\n  /X from TOWER:\n    {line}\n");

        Assert.Contains($": {expected}", Assert.Single(problems));
    }
}
