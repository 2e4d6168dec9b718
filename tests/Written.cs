/*
 * Writes throwaway content folders for tests and declares the sample classes that texts in such
 * folders can describe. Folder makes the files; Load and Problems each pass it a single test.yaml,
 * hand the folder to Content and then delete it. The classes below are mostly bare data: assets,
 * records, scene components and two families of graph nodes. Rope, Bell and Diary also act, since
 * a pulled rope rings its bell, the bell raises its events, and a diary writes down which of its
 * methods was called.
 */
using ENGINE;
using ENGINE.CONTENT;
using ENGINE.GRAPHS;

namespace TESTS.CONTENT;

/// <summary>A content folder of a test's own.</summary>
static class Written
{
    /// <summary>
    /// The returned "content" folder lies one level inside the temporary directory, so whoever
    /// cleans up must delete its parent, as Load and Problems do. Without files only the parent
    /// exists.
    /// </summary>
    public static string Folder(params (string File, string Text)[] files)
    {
        var folder = Path.Combine(Directory.CreateTempSubdirectory("written").FullName, "content");
        foreach (var (file, text) in files)
        {
            var path = Path.Combine(folder, file);
            // A file name may contain folders, as in "a/b.yaml", and WriteAllText does not create
            // them.
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            File.WriteAllText(path, text);
        }
        return folder;
    }

    public static void Load(string text)
    {
        var folder = Folder(("test.yaml", text));
        Assert.Empty(Content.Load(folder));
        Directory.Delete(Path.GetDirectoryName(folder)!, true);
    }

    public static string[] Problems(string text)
    {
        var folder = Folder(("test.yaml", text));
        var problems = Content.Check(folder).Problems;
        Directory.Delete(Path.GetDirectoryName(folder)!, true);
        // The texts are made after the folder is gone, so a problem must not need its file to
        // describe itself.
        return [.. problems.Select(problem => problem.ToString())];
    }
}

// Classes such as a game has them: assets, records and components.

public enum Temper { CALM, WILD }

public sealed class TraitSO : Asset;

public class WareSO : Asset
{
    public int _price = 5;
}

public sealed class RareWareSO : WareSO;

public sealed class Amount : IWritten<Amount>
{
    public int Least, Most;

    public static string Wanted => "an amount like 5..8";

    public static Amount? Read(string text)
    {
        // "5..8" splits into "5" and "8". A lone "5" is both the first and the last piece and so
        // becomes 5..5. If either end is no whole number, the result is null.
        var ends = text.Split("..");
        return int.TryParse(ends[0], out var least) && int.TryParse(ends[^1], out var most) ? new Amount { Least = least, Most = most } : null;
    }

    public override string ToString() => $"{Least}..{Most}";
}

/// <summary>"WARE PELT": a number that lies somewhere else.</summary>
public sealed class PriceOf : IWritten<PriceOf>
{
    public WareSO? Ware;

    public static string Wanted => "a price like WARE PELT";

    /// <summary>
    /// The text must be exactly two pieces with one space between them, the first being WARE. The
    /// name is looked up while reading, so the ware has to be known to Content by then; if none is
    /// found the result is null, just as for a malformed text.
    /// </summary>
    public static PriceOf? Read(string text) =>
        text.Split(' ') is ["WARE", var name] && Content.Get<WareSO>(name) is { } ware ? new PriceOf { Ware = ware } : null;
}

[Row("ware", "amount")]
public sealed class Find
{
    public WareSO? ware;
    public Amount? amount;
    public float chance = 1;

    public override string ToString() => $"{ware} {amount} {chance}";
}

[Row("foe", "mood")]
public struct Feeling
{
    public BeastSO? foe;
    public int mood;
}

public sealed class Lair
{
    public Vector3 place;
}

public abstract class HabitSO : Asset;

[Family("Habit_")]
public abstract class Habit;

public sealed class Habit_Sleep : Habit
{
    public float _hours = 8;
}

public sealed class Habit_Howl : Habit
{
    public sealed class Note
    {
        public string text = "";
        public float length = 1;
    }

    public List<Note> notes = [];
}

public sealed class BeastSO : Asset
{
    string _title = "";
    public string value = "";
    public string _value = "";
    public Temper temper;
    public Vector3 size = Vector3.One;
    public Quaternion turn;
    public Color color = Color.White;
    public Curve? growth;
    public LayerMask walks;
    public DateTime seen;
    public TimeSpan sleep;
    public PriceOf? worth;
    public BeastSO? mother;
    public WareSO? favourite;
    public WareSO bag = new();
    public Lair lair = new();
    public List<TraitSO> traits = [];
    public List<Find> finds = [];
    public Feeling[] feelings = [];
    public List<Habit> habits = [];
    /// <summary>
    /// Marked as no part of the written data, unlike the public fields above it.
    /// </summary>
    [NonSerialized] public int Seen;

    public string Title => _title;
}

public sealed class Paints : Asset, IPalette
{
    public Dictionary<string, Color> colors = [];

    /// <summary>
    /// Hands out the same dictionary, not a copy, so later changes to colors show through the
    /// interface as well.
    /// </summary>
    IReadOnlyDictionary<string, Color> IPalette.Colors => colors;
}

/// <summary>Made only of what it is told, like a rule that was written as a text.</summary>
public sealed record Rule(Func<int, bool> Holds) : IWritten<Rule>
{
    public static string Wanted => "the greatest number";

    /// <summary>
    /// "10" gives a rule that holds for 10 but not for 11. The number lives only inside the
    /// function, so two rules read from the same text are not equal as records.
    /// </summary>
    public static Rule? Read(string text) => int.TryParse(text, out var most) ? new Rule(number => number <= most) : null;
}

public sealed class Bell : SceneComponent
{
    public string tone = "c";
    public Rule? rule;
    public SceneEvent OnRingEvent = new();
    public SceneEvent<int> OnCountEvent = new();
    public SceneEvent<object> OnGuestEvent = new();
    [NonSerialized] public int Rung;

    public void Ring()
    {
        // Counted before the events go out, so listeners to the first ring receive 1 and already
        // see Rung at 1.
        Rung++;
        OnRingEvent.Invoke();
        OnCountEvent.Invoke(Rung);
        OnGuestEvent.Invoke(this);
    }
}

public sealed class Rope : SceneComponent
{
    /// <summary>
    /// Nothing in this class assigns it; it must be filled from outside before Pull is called.
    /// </summary>
    Bell _bell = null!;
    public Bell? other;

    public void Pull() => _bell.Ring();
}

public sealed class Diary : SceneComponent
{
    public Bell? bell;
    public SceneObject? door;
    public SceneObject? lamp;
    public Link<Bell> linked;
    public List<Bell> bells = [];
    /// <summary>
    /// The record that tests read. The overloads of Note and Greet write different lines, which
    /// shows the one that was chosen.
    /// </summary>
    [NonSerialized] public List<string> Lines = [];

    public float Weight { set => Lines.Add($"weight {value:0.0}"); }

    public void Note() => Lines.Add("nothing");
    public void Note(string text) => Lines.Add(text);
    public void Count(float number) => Lines.Add($"{number:0.0}");
    public void Greet(Bell guest) => Lines.Add($"bell {guest.tone}");
    public void Greet(Diary guest) => Lines.Add("diary");
    public void Paint(Temper temper, bool twice = false) => Lines.Add($"{temper} {twice}");
}

// A family of graphs whose steps follow each other, and one whose lists hold children.

[Family("Step_")]
public abstract class Step : GraphNode<Step>;

[Root]
public sealed class StepRoot : Step;

public sealed class Step_Say : Step
{
    public string text = "";
    public WareSO? about;
}

public sealed class Step_Ask : Step
{
    public bool answered = true;
    /// <summary>
    /// The flow depends on the single node's data, not only on its class: two Step_Ask nodes in one
    /// graph can branch differently.
    /// </summary>
    public override NodeFlow Flow => answered ? NodeFlow.YES_NO : NodeFlow.ALL;
}

public sealed class Step_Pick : Step
{
    /// <summary>
    /// A reference to a node can be kept as a number, as here, or as a string, as in Step_Jump.
    /// </summary>
    [NodeName] public int usual;
    public override NodeFlow Flow => NodeFlow.CHOICE;
}

public sealed class Step_Note : Step
{
    public override NodeFlow Flow => NodeFlow.PASSED_OVER;
}

public sealed class Step_Jump : Step
{
    [NodeName] string _to = null!;
    [NodeName] List<string> _then = [];
    public override NodeFlow Flow => NodeFlow.END;
    public string To => _to;
    public List<string> Then => _then;
}

[Named]
public sealed class Step_Save : Step;

public sealed class TaleSO : Asset
{
    public Step? rootNode;
}

[Family("Mind_"), Nested]
public abstract class Mind : GraphNode<Mind>;

[Root]
public sealed class MindRoot : MindOne;

public class MindOne : Mind
{
    /// <summary>
    /// Takes one child at most: a second is refused before the base class is asked. MindRoot and
    /// Mind_Not inherit this limit.
    /// </summary>
    public override bool TryAdd(GraphNode child) => childrens.Count == 0 && base.TryAdd(child);
}

public sealed class Mind_All : Mind;

public sealed class Mind_Turns : Mind
{
    [NodeName] public int first, last;
}

public sealed class Mind_Not : MindOne;

/// <summary>
/// The wrapped name is given without the underscore that the field _deed carries.
/// </summary>
[Wraps("deed")]
public sealed class Mind_If : Mind
{
    public bool lasts;
    public Deed? _deed;
    public override NodeFlow Flow => NodeFlow.YES_NO;
}

[Wraps("deed")]
public sealed class Mind_Do : Mind
{
    public Deed? _deed;
}

[Family("DEED_")]
public abstract class Deed : Asset;

public sealed class DEED_Eat : Deed
{
    public WareSO? what;
}

public sealed class DEED_Run : Deed;

public sealed class MindSO : Asset
{
    public Mind? rootNode;
}
