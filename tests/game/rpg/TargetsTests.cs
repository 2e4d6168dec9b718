/*
 * Checks the two ways of choosing targets by their relation to a unit: FilterTargets, which
 * narrows and orders a whole collection in place, and FilterTarget, which judges one target alone.
 * Put makes named objects with or without a unit, and Names turns the outcome into text, so that
 * order is compared too. The two ways differ for several filters, which is why each case has two
 * expected lists.
 */
using ENGINE;
using ENGINE.CONTENT;
using GAME.CORE.RESOURCES;
using GAME.RPG.TARGETS;
using GAME.RPG.UNIT;
using TESTS.CONTENT;
using static GAME.RPG.TARGETS.TargetFilterType;

namespace TESTS.GAME.RPG;

public class TargetsTests : WorldTest
{
    public TargetsTests() => Written.Load("""
        TeamSO: {WE: {relations: {THEY: -1, WE: 0}}, THEY: }
        UnitSO: {FRIEND: {teamSO: WE}, FOE: {teamSO: THEY}}
        Template BODY: {WorldUnit: , WorldTarget: }
        """);

    static WorldTarget Put(string name, string? unit)
    {
        // Without a unit the object has only a WorldTarget, and so belongs to no team.
        if (unit is null)
            return SceneObject.Create(name).Add<WorldTarget>();
        var body = Content.Get<Template>("BODY")!.Create();
        body.Get<WorldUnit>()!.Init(GameResources.GetData<UnitSO>(unit), "", false);
        body.Name = name;
        return body.Get<WorldTarget>()!;
    }

    /// <summary>Found were a friend, a foe, oneself, another foe, and a stone that belongs to nobody.</summary>
    [Theory]
    [InlineData(ONLY_ENEMYS, "foe other", "foe other")]
    [InlineData(ONLY_SELF, "self", "self")]
    [InlineData(ONLY_ALLIES, "friend", "friend self")]
    [InlineData(EVERYONE, "friend foe self other stone", "friend foe self other stone")]
    [InlineData(ONLY_ENEMYS_AND_ALLIES, "foe other friend", "friend foe self other")]
    [InlineData(ONLY_ENEMYS_AND_SELF, "foe other self", "foe self other")]
    [InlineData(ONLY_SELF_AND_ALLIES, "self friend", "friend self")]
    [InlineData(ONLY_ENEMYS_FIRST, "", "")]
    [InlineData(EXECPT_SELF, "friend foe other", "friend foe other stone")]
    [InlineData(ONLY_DEAD, "friend foe self other stone", "")]
    public void A_filter_keeps_some_in_its_order_and_a_search_asks_for_each_alone(TargetFilterType filter, string kept, string alone)
    {
        var targets = new Targets<WorldTarget>();
        targets.Add([Put("friend", "FRIEND"), Put("foe", "FOE"), Put("self", "FRIEND"), Put("other", "FOE"), Put("stone", null)]);
        var self = targets.Items[2].Object.Get<WorldUnit>()!;
        // This has to come first, because the next call changes the collection. Asked alone,
        // oneself passes as an ally, while the collection's ally filters leave oneself out unless
        // the filter names it.
        Assert.Equal(alone, Names(targets.Items.Where(target => TargetsSystem.FilterTarget(filter, target, self))));
        TargetsSystem.FilterTargets(filter, targets, self.Unit);
        // The first one kept becomes Current. If none is kept, both sides come down to an empty
        // string.
        Assert.Equal((kept, kept.Split(' ')[0]), (Names(targets.Items), targets.Current?.Object.Name ?? ""));
    }

    static string Names(IEnumerable<WorldTarget> targets) => string.Join(' ', targets.Select(target => target.Object.Name));
}
