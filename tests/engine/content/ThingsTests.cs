using ENGINE;
using ENGINE.CONTENT;

namespace TESTS.CONTENT;

public class ThingsTests : WorldTest
{
    const string Beasts = """
        BeastSO _BEAST:                     # a pattern
          temper: WILD
          traits: FURRY
          finds: {PELT: 1, BONE: 2..3}
          lair: 1 2 3
        BeastSO WOLF from _BEAST:
          title: "Wolf: grey"
          value: seen
          _value: hidden
          size: 2
          turn: 90
          color: FUR
          growth: {0: 0, 2: 1}
          walks: [GRASS, SNOW]
          seen: 2030-05-01 18:00
          sleep: 1.12:30:00
          worth: WARE BONE
          mother: WOLF_MOTHER
          favourite: RareWareSO PELT
          bag: {price: 7}
          finds:
            PELT: {amount: 4, chance: 0.5}
          feelings: {WOLF_MOTHER: -1}
          habits: [Sleep: {hours: 3}, Howl: {notes: {text: Oh, length: 2}}]
        BeastSO ALPHA from WOLF:
          traits+: [QUICK]
          finds: {BONE: 5}
          feelings: {WOLF: 2}
          mother: none
          habits: {Sleep: }
        BeastSO from _BEAST:
          WOLF_MOTHER: {title: Mother}
          CUB: {temper: CALM}
        TraitSO: [FURRY, QUICK]
        WareSO: [PELT, BONE]
        RareWareSO: [PELT]
        Layer: [AIR, GRASS, SNOW]
        Paints MAIN: {colors: {FUR: 80400080}}
        """;

    [Fact]
    public void Reads_every_kind_of_value()
    {
        Written.Load(Beasts);
        var wolf = Content.Get<BeastSO>("WOLF")!;

        Assert.Equal(("Wolf: grey", "seen", "hidden", Temper.WILD), (wolf.Title, wolf.value, wolf._value, wolf.temper));
        Assert.Equal(new Vector3(2), wolf.size);
        Assert.Equal(new Vector3(0, 90, 0), Maths.Angles(wolf.turn), (a, b) => (a - b).Length() < 0.01f);
        Assert.Equal("80400080", wolf.color.ToString());
        Assert.Equal(0.5f, wolf.growth!.Evaluate(1));
        Assert.Equal(0b110, wolf.walks.Bits);
        Assert.Equal((new DateTime(2030, 5, 1, 18, 0, 0), new TimeSpan(1, 12, 30, 0)), (wolf.seen, wolf.sleep));
        Assert.Same(Content.Get<BeastSO>("WOLF_MOTHER"), wolf.mother);
        Assert.Equal("BONE", wolf.worth!.Ware!.Name);
        Assert.IsType<RareWareSO>(wolf.favourite);
        Assert.Equal(("WOLF.bag", 7), (wolf.bag.Name, wolf.bag._price));
        Assert.Equal(new Vector3(1, 2, 3), wolf.lair.place);
        Assert.Equal(3, Assert.IsType<Habit_Sleep>(wolf.habits[0])._hours);
        Assert.Equal("Oh", Assert.IsType<Habit_Howl>(wolf.habits[1]).notes[0].text);
    }

    /// <summary>As an overlay shows it and somebody types it again.</summary>
    [Fact]
    public void Writes_every_kind_of_value_so_that_it_can_be_read_again()
    {
        Written.Load(Beasts);
        var (wolf, part) = (Content.Get<BeastSO>("WOLF")!, SceneObject.Create("part"));
        foreach (var field in Fields.Of(typeof(BeastSO)).All.Where(field => field.Name is not ("worth" or "bag")))
        {
            var text = Writer.Write(field.Info.GetValue(wolf), field.Type);
            Assert.Null(Typed.Read(part, field.Type, text, out var value));
            Assert.Equal(text, Writer.Write(value, field.Type));
        }
    }

    [Fact]
    public void Takes_over_another_thing_and_changes_fields_and_rows_one_by_one()
    {
        Written.Load(Beasts);
        var (wolf, alpha) = (Content.Get<BeastSO>("WOLF")!, Content.Get<BeastSO>("ALPHA")!);

        Assert.Equal(["PELT 4..4 0.5", "BONE 2..3 1"], wolf.finds.Select(find => find.ToString()));
        Assert.Equal(["PELT 4..4 0.5", "BONE 5..5 1"], alpha.finds.Select(find => find.ToString()));
        Assert.Equal(["FURRY", "QUICK"], alpha.traits.Select(trait => trait.Name));
        Assert.Equal([("WOLF_MOTHER", -1), ("WOLF", 2)], alpha.feelings.Select(feeling => (feeling.foe!.Name, feeling.mood)));
        Assert.Single(wolf.feelings);
        Assert.Equal((null, "Wolf: grey", 8), (alpha.mother, alpha.Title, ((Habit_Sleep)alpha.habits.Single())._hours));
        Assert.Equal(("ALPHA.bag", 7), (alpha.bag.Name, alpha.bag._price));
        Assert.Equal(Temper.CALM, Content.Get<BeastSO>("CUB")!.temper);
        Assert.Null(Content.Get<BeastSO>("_BEAST"));
    }

    [Fact]
    public void Answers_for_paths_and_classes_in_the_order_of_files()
    {
        var folder = Written.Folder(("b/wares.yaml", "RareWareSO: [C]\nWareSO: [A]"), ("a.yaml", "WareSO: [Z, B]"), ("b2.yaml", "WareSO: [D]"));
        Assert.Empty(Content.Load(folder));

        Assert.Equal(["Z", "B", "C", "A", "D"], Content.All<WareSO>().Select(ware => ware.Name));
        Assert.Equal(["C", "A"], Content.All<WareSO>("b").Select(ware => ware.Name));
        Assert.Equal(["Z", "B", "A", "D"], Content.AllOf(typeof(WareSO)).Select(ware => ware.Name));
        Assert.Same(Content.Get<WareSO>("C"), Content.At<RareWareSO>("b/wares/C"));
        Assert.Null(Content.At<TraitSO>("b/wares/C"));
    }

    /// <summary>The whole of a wrong file, and all that is said about it.</summary>
    public static TheoryData<string, string[]> WrongFiles => new()
    {
        { "BeastsSO WOLF:", ["1: there is no class of things BeastsSO (did you mean BeastSO?)"] },
        { "BeastSO WOLF:\n  tempr: WILD", ["2: BeastSO has no field tempr (did you mean temper?)"] },
        { "BeastSO: {WOLF: {a: 1}, CUB: {b: 1}}\nBeastSO ALPHA from WOLF:", ["1: BeastSO has no field a", "1: BeastSO has no field b"] },
        { "BeastSO WOLF: {temper: WILDE}", ["1: Temper has no WILDE (did you mean WILD?)"] },
        { "BeastSO WOLF: {Seen: 3}", ["1: BeastSO has no field Seen (did you mean seen or sleep?)"] },
        { "BeastSO WOLF: {traits: [QUIK, QUICK]}\nTraitSO: [QUICK]", ["1: there is no TraitSO QUIK (did you mean QUICK?)"] },
        { "BeastSO WOLF: {favourite: PELT}\nRareWareSO: [PELT]\nTraitSO: [PELT]", [] },
        { "BeastSO WOLF: {worth: WARE BONES}\nWareSO: [BONE]", ["1: there is no WareSO BONES (did you mean BONE?)"] },
        { "BeastSO WOLF: {finds: {BONE: lots}}\nWareSO: [BONE]", ["1: \"lots\" is not an amount like 5..8"] },
        { "BeastSO WOLF:\n  size: 0 1,5 0", ["2: \"0 1,5 0\" is not three numbers like \"0 1.5 3\", or one for all"] },
        { "Scene TOWN:\n  /Well:\n  Bell: {tone: g}", ["3: a scene holds parts alone: Bell belongs below one of them"] },
        { "BeastSO WOLF: {size: 1 2}", ["1: \"1 2\" is not three numbers like \"0 1.5 3\", or one for all"] },
        { "BeastSO WOLF: {color: d04a2}", ["1: d04a2 is no colour: write d04a2e, with alpha d04a2e80, or a name from the theme"] },
        { "BeastSO WOLF: {walks: SNOW}\nLayer: [GRASS]", ["1: there is no layer SNOW (there is GRASS)"] },
        { "BeastSO WOLF: {habits: {Sleeep: }}", ["1: there is no Habit Sleeep (did you mean Sleep?)"] },
        { "BeastSO WOLF: {title+: x}", ["1: title is no list: + adds to lists and events"] },
        { "BeastSO WOLF:\n  title:\n  temper: WILD", ["2: title has no value: write one, or leave the line out"] },
        { "BeastSO WOLF: {title: a, title: b}", ["1: title is written twice"] },
        { "BeastSO WOLF:\n  title: wolf # 7", ["2: the text ends before the #: put it in quotes, or two blanks before a comment"] },
        { "BeastSO WOLF:\n  title: wolf\n   temper WILD", ["3: this line goes on with the text above"] },
        { "BeastSO WOLF:\n  title: !wolf", ["2: a text that begins with a sign must stand in quotes"] },
        { "BeastSO WOLF: {habits: {Sleep:}}", ["1: write a blank after the colon of Sleep:"] },
        { "BeastSO WOLF from DOG:", ["1: there is no BeastSO DOG to take over"] },
        { "BeastSO A from B:\nBeastSO B from A:", ["1: A takes over itself", "2: B takes over itself"] },
        { "TraitSO: [A, A]\nTraitSO B-C:\nTraitSO TraitSO:", ["1: there is a TraitSO A already, in content/test.yaml:1", "2: \"B-C\" is no name: letters, digits and _ only", "3: TraitSO is the name of a class: take another"] },
        { "TraitSO A: {x: [}\nTraitSO B: {y: 1}\nTraitSO C: {y: 1}}", ["1: a [ is never closed: there is a ] missing", "3: there is one } too many"] },
        { "BeastSO WOLF:\n  size: 2\n  bag:\n\t  price: 3\nBeastSO CUB from WOLF:", ["4: this line begins with a tab: write two blanks for each step"] },
        { "BeastSO WOLF:\n  lair: {place: {1 2 3}\n  size: 2\nBeastSO CUB from WOLF:", ["2: a { is never closed: there is a } missing"] },
        { "BeastSO WOLF:\n  size 2\n  turn: 90", ["2: there is a colon missing: size 2"] },
        { "BeastSO WOLF: {bag {price: 2}}", ["1: there is a colon missing before the {: bag: {"] },
        { "BeastSO WOLF:\n  size: 2\n    turn: 90", ["3: this line is set in too far: the one above it has a value already"] },
        { "BeastSO WOLF:\n    size: 2\n  turn: 90", ["3: this line must begin exactly below one of those above it"] },
        { "BeastSO WOLF {size: 2}", ["1: there is a colon missing before the {: BeastSO WOLF: {"] },
        { "BeastSO WOLF\n  size: 2", ["1: there is a colon missing: BeastSO WOLF"] },
        { "BeastSO WOLF:\n  title: Wolf: grey", ["2: a text that holds a colon must stand in quotes"] },
        { "BeastSO WOLF:\n  title: \"Wolf\n  size: 2\nTraitSO: [A]", ["2: the text that begins with \" has no \" at its end"] },
        { "BeastSO WOLF: {title: Wolf, grey, and wild, size: 2}", ["1: a comma ends the text here, or a colon is missing after it. If it is one text, put it in quotes: title: \"Wolf, grey, and wild\""] },
        { "BeastSO WOLF: {color: FUR}\nPaints MAIN: {colors: {DARK_FUR: 4e3628}}", ["1: FUR is no colour: write d04a2e, with alpha d04a2e80, or a name from the theme (did you mean DARK_FUR?)"] },
        { "BeastsSO WOLF:\nBeastSO CUB: {mother: WOLF}\nBeastSO ALPHA from WOLF:", ["1: there is no class of things BeastsSO (did you mean BeastSO?)"] },
        { "BeastSO WOLF from WOLF:", ["1: WOLF takes over itself"] },
        { "BeastSO WOLF: {lair: {}}", [] },
        { "BeastSO WOLF: {color: FUR}\nPaints MAIN: {colors: {FUR: red}}", ["2: red is no colour"] },
        { string.Concat("ABCDE".Select(name => $"BeastSO {name}: {{mother: DRAGON}}\n")),
            ["1: there is no BeastSO DRAGON", "2: there is no BeastSO DRAGON", "3: there is no BeastSO DRAGON (2 more like this)"] },
        { "BeastSO WOLF:\ntemper: WILD", ["2: only things begin at the margin: set temper in, below the thing that it belongs to"] },
        { "BeastSO WOLF:\n  size: 2\n  BeastSO CUB:\n  size: 1", ["3: BeastSO CUB is a thing of its own: it must begin at the margin"] },
        { "  BeastSO WOLF:\n  size: 2\n  turn: 90", ["1: BeastSO WOLF is a thing of its own: it must begin at the margin"] },
        { "Template BELL:\n  Bell:\n  tone: a\n  rule: 3", ["3: tone is a field of Bell: set it in deeper than that"] },
        { "BeastSO WOLF:\n  size: 2\n  - FURRY", ["3: a list can't begin here: the name before it is missing, or has a value already"] },
        { "BeastSO WOLF:\n  size: 2 bag: {price: 3}", ["2: a line holds one name with a colon, more only between braces"] },
        { "BeastSO WOLF:\n  bag: {price: 2},\n  size: 2", ["2: there is a comma too many"] },
        { "BeastSO WOLF: {size: 2 temper: WILD}", ["1: there is a comma missing before temper"] },
        { "BeastSO WOLF:\n  title: \"Wolf\", grey", ["2: the quotes must stand around the whole text"] },
        { "BeastSO WOLF: {bag:{price: 2}}", ["1: write a blank after the colon of bag:"] },
        { "BeastSO WOLF:\n  title: “Wolf: grey”", ["2: a text stands in straight quotes: \""] },
        { "BeastSO WOLF:\n  title: M\ufffdhre", ["2: there are letters here that can't be read: save the file as UTF-8"] },
        { "TraitSO:\n- A\n*a : 1", ["3: a file holds things: a class and a name, a colon, and the fields below"] },
        { "BeastSO WOLF: {size: 1e30}", ["1: \"1e30\" is not three numbers"] },
        { "Sound BANG: {layers: {times: 1e30}}", ["1: BANG would sound for more than ten minutes, or strike far too often"] },
        { "Model POST: {/Post: {shapes: [Cilinder: {size: 1}]}}", ["1: there is no Shape Cilinder (did you mean Cylinder?)"] },
        { "UISO BAG:", ["1: UISO needs template (UISO_Initializer)"] },
        { "Model POST: {/Post/Bell: {at: 1}}", ["1: write these parts one below the other: {/Post: {/Bell: ...}}"] },
    };

    [Fact]
    public void Says_which_file_nobody_reads()
    {
        var folder = Written.Folder(("b/wolf.yml", ""), ("cub.yaml.txt", ""), ("DOG.YAML", ""), ("scenes.yaml", ""), (".#scenes.yaml", "of an editor"), ("scenes.yaml~", ""));
        Assert.Equal(["DOG.YAML", "b/wolf.yml", "cub.yaml.txt"], Content.Check(folder).Problems.Select(problem => problem.File["content/".Length..]));
    }

    [Theory]
    [MemberData(nameof(WrongFiles))]
    public void Says_what_is_wrong_where_and_what_would_fit(string text, string[] expected)
    {
        var problems = Written.Problems(text);

        Assert.Equal(expected.Length, problems.Length);
        Assert.All(expected.Zip(problems), pair => Assert.StartsWith("content/test.yaml:" + pair.First, pair.Second));
    }
}
