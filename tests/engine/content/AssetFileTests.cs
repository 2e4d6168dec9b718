using ENGINE.CONTENT;

namespace TESTS.CONTENT;

public class AssetFileTests : WorldTest
{
    const string Wares = "WareSO: [PELT, BONE, TOOTH]\nTraitSO: [QUICK, SHY]\n";

    static readonly Dictionary<string, Action<BeastSO>> _changes = new()
    {
        ["more bones"] = wolf => wolf.finds[1].amount = new Amount { Least = 5, Most = 6 },
        ["rare bones"] = wolf => wolf.finds[1].chance = 0.5f,
        ["no pelt"] = wolf => wolf.finds.RemoveAt(0),
        ["no finds"] = wolf => wolf.finds.Clear(),
        ["teeth"] = wolf => wolf.finds.Insert(1, new Find { ware = Content.Get<WareSO>("TOOTH"), amount = new Amount { Least = 1, Most = 1 } }),
        ["turned"] = wolf => wolf.finds.Reverse(),
        ["shy"] = wolf => wolf.traits.Add(Content.Get<TraitSO>("SHY")!),
        ["wild"] = wolf => wolf.temper = Temper.WILD,
        ["dear"] = wolf => wolf.bag._price = 9,
        ["says"] = wolf => wolf.value = "grey, and: old",
    };

    /// <summary>What a thing's lines are, what a tool does to it, and what they are then.</summary>
    [Theory]
    [InlineData("finds: {PELT: 1..2, BONE: 3..3}  # what it has", "more bones", "finds: {PELT: 1..2, BONE: 5..6}  # what it has")]
    [InlineData("finds: {PELT: 1..2, BONE: 3..3}", "rare bones", "finds: {PELT: 1..2, BONE: {amount: 3..3, chance: 0.5}}")]
    [InlineData("finds: {PELT: 1..2, BONE: {chance: 0.2, amount: 3..3}}", "rare bones", "finds: {PELT: 1..2, BONE: {chance: 0.5, amount: 3..3}}")]
    [InlineData("finds: {PELT: 1..2, BONE: 3..3}", "no pelt", "finds: {BONE: 3..3}")]
    [InlineData("finds: {PELT: 1..2, BONE: 3..3}", "no finds", "finds: []")]
    [InlineData("finds: {PELT: 1..2, BONE: 3..3}", "teeth", "finds: {PELT: 1..2, TOOTH: 1..1, BONE: 3..3}")]
    [InlineData("finds:\n    PELT: 1..2   # warm\n    # and for the dog\n    BONE: 3..3", "teeth", "finds:\n    PELT: 1..2   # warm\n    TOOTH: 1..1\n    # and for the dog\n    BONE: 3..3")]
    [InlineData("finds:\n    PELT: 1..2   # warm\n    BONE: 3..3   # hard\n  size: 2", "no pelt", "finds:\n    BONE: 3..3   # hard\n  size: 2")]
    [InlineData("finds:\n    PELT: 1..2\n    BONE: 3..3\n  size: 2", "turned", "finds: {BONE: 3..3, PELT: 1..2}\n  size: 2")]
    [InlineData("traits: QUICK", "shy", "traits: [QUICK, SHY]")]
    [InlineData("traits:\n  - QUICK   # at night\n  size: 2", "shy", "traits:\n  - QUICK   # at night\n  - SHY\n  size: 2")]
    [InlineData("size: 2   # tall", "wild", "size: 2   # tall\n  temper: WILD")]
    [InlineData("bag: {price: 7}", "dear", "bag: {price: 9}")]
    [InlineData("value: grey", "says", "value: \"grey, and: old\"")]
    public void Changes_only_what_is_new(string lines, string change, string expected) => Check($"BeastSO WOLF:\n  {lines}\n", change, $"BeastSO WOLF:\n  {expected}\n");

    /// <summary>What others say for it stays with them; what they say can't be unsaid row by row.</summary>
    [Fact]
    public void An_heir_says_only_what_is_its_own()
    {
        const string Mother = "BeastSO _BEAST:\n  finds: {PELT: 1..2, BONE: 3..3}\n";
        Check(Mother + "BeastSO WOLF from _BEAST:\n  finds: {PELT: 4..4}\n", "more bones", Mother + "BeastSO WOLF from _BEAST:\n  finds: {PELT: 4..4, BONE: 5..6}\n");
        Check(Mother + "BeastSO WOLF from _BEAST: {size: 2}\n", "wild", Mother + "BeastSO WOLF from _BEAST: {size: 2, temper: WILD}\n");
        Assert.Throws<InvalidOperationException>(() => Check(Mother + "BeastSO WOLF from _BEAST:\n  finds: {PELT: 4..4}\n", "no pelt", ""));
    }

    static void Check(string text, string change, string expected)
    {
        var folder = Written.Folder(("wares.yaml", Wares), ("wild/beasts.yaml", text));
        Assert.Empty(Content.Load(folder));
        var wolf = Content.Get<BeastSO>("WOLF")!;
        _changes[change](wolf);
        try
        {
            Content.Save(wolf, "finds", "traits", "temper", "bag", "value");
            Assert.Equal(expected, File.ReadAllText(Path.Combine(folder, "wild/beasts.yaml")));
        }
        finally
        {
            Directory.Delete(Path.GetDirectoryName(folder)!, true);
        }
    }
}
