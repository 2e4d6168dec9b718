using ENGINE;
using ENGINE.CANVAS;
using ENGINE.CONTENT;
using ENGINE.INPUT;
using ENGINE.INSPECTOR;
using TESTS.CONTENT;

namespace TESTS.ENGINE;

/// <summary>Something to look into.</summary>
public sealed class Kennel : SceneComponent
{
    public float _warmth = 1;
    public List<WareSO> food = [];
    public List<Find> finds = [new Find()];

    [NonSerialized] public string Heard = "";

    public void Feed(WareSO ware, int amount, bool gladly) => Heard = $"{amount} {ware} {gladly}";
    public void Burn() => throw new InvalidOperationException("too hot");

    public async Work Whistle()
    {
        await WhileActive.Seconds(0.5f);
        Log.Info("Rex comes");
    }
}

public class InspectorTests : CanvasTest
{
    readonly Kennel _kennel;

    public InspectorTests()
    {
        Written.Load("WareSO: [BONE, PELT]");
        _kennel = SceneObject.Create("Kennel").Add<Kennel>();
        Inspector.IsAllowed = true;
        Tap(Key.F1);
    }

    static SceneObject Page => Scenes.Roots.First(root => root.Name == "Inspector");

    static void Press(string text) => Click(Page.GetAllBelow<Button>().First(button => button.Object.GetBelow<Label>()!.Text.Trim() == text).Object);

    /// <summary>Writes into the field beside, or behind, a word.</summary>
    static void Write(string beside, string text, int field = 0)
    {
        var row = Page.GetAllBelow<Stack>().First(stack => stack.Object.Name == "Row" && stack.Object.GetBelow<Label>()!.Text.Trim() == beside).Object;
        Click(row.GetAllBelow<InputField>()[field].Object);
        Input.Type(text);
        Tap(Key.ENTER);
        World.Run(0.3f);
    }

    [Fact]
    public void Shows_and_changes_values_and_lists_and_says_what_does_not_fit()
    {
        Press("Kennel");
        Press("+ Kennel");
        Write("warmth", "0.5");
        Write("new", "BONE");
        Assert.Equal((10.5f, "BONE"), (_kennel._warmth, Assert.Single(_kennel.food).Name));
        Write("new", "BONNE");
        Assert.Contains(Page.GetAllBelow<Label>(), label => label.Text == "new: there is no WareSO BONNE (did you mean BONE?)");
    }

    [Fact]
    public void Finds_an_asset_and_names_what_fits_while_one_types()
    {
        Click(Page.GetAllBelow<InputField>()[0].Object);
        Input.Type("wareso pelt");
        Tap(Key.ENTER);
        Press("WareSO PELT");
        Write("price", "7");
        Assert.Equal(57, Content.Get<WareSO>("PELT")!._price);
        Press("Up");
        Press("Kennel");
        Press("+ Kennel");
        Click(Page.GetAllBelow<Stack>().First(stack => stack.Object.GetBelow<Label>()!.Text == "food").Object.GetAllBelow<InputField>()[0].Object);
        Input.Type("[BONE, p");
        World.Run(0.1f);
        Assert.Contains(Page.GetAllBelow<Label>(), label => label.Text == "PELT");
    }

    [Fact]
    public void Saves_an_asset_that_was_changed_by_hand()
    {
        var folder = Written.Folder(("wares.yaml", "WareSO:\n  BONE: {price: 3}   # old\n"));
        Assert.Empty(Content.Load(folder));
        Click(Page.GetAllBelow<InputField>()[0].Object);
        Input.Type("wareso bone");
        Tap(Key.ENTER);
        Press("WareSO BONE");
        Write("price", "7");
        Press("Save");
        var saved = File.ReadAllText(Path.Combine(folder, "wares.yaml"));
        Directory.Delete(Path.GetDirectoryName(folder)!, true);
        Assert.Equal($"WareSO:\n  BONE: {{price: {Content.Get<WareSO>("BONE")!._price}}}   # old\n", saved);
        Assert.NotEqual(3, Content.Get<WareSO>("BONE")!._price);
    }

    [Fact]
    public void Calls_operations_with_what_is_typed_and_shows_the_log()
    {
        Press("Kennel");
        Press("+ Kennel");
        Write("Feed", "PELT");
        Write("Feed", "3", 1);
        Write("Feed", "true", 2);
        Write("new", "BONE");       // shows all rows anew
        Press("Feed");
        Assert.Equal("3 PELT True", _kennel.Heard);
        Press("Burn");
        World.Run(0.1f);
        Assert.Contains(Page.GetAllBelow<Label>(), label => label.Text.Contains("too hot") && label.Text.Contains("Kennel.Kennel"));
        Press("Whistle");
        World.Run(0.6f);
        Assert.Equal(2, Page.GetAllBelow<Label>().Count(static label => label.Text == "Rex comes"));    // the answer, and in the log
        Tap(Key.F1);
        Assert.False(Inspector.IsOpen);
    }
}
