/*
 * Tests the requirements of a progression row against the unit and the levels, before and after
 * the game state changes.
 */
using GAME.LEVELS;
using GAME.RPG.COMBAT;
using GAME.RPG.PARAMETERS;
using GAME.RPG.PROGRESSION;

namespace TESTS.GAME.ITEMS;

public class RequirementTests() : ItemTest("""
    LevelSO: [QUARRY]
    ProgressionSO TABLE:
      progressionData:
      - level: 1
        itemsRequired: [{generatedItem: PELT}, {generatedItem: SWORD}]
        propertysRequired: [{propertySO: BLESSED}]
        parameterRequired:
        - {statsGetter: UNIT SLASH_DAMAGE, comparsionType: BETWEEN, value: 1, valueMax: 3}
        - {statsGetter: UNIT SLASH_DAMAGE, comparsionType: MORE, value: 1}
        levelRequired: [{levelSO: QUARRY}, {levelSO: QUARRY, reverse: true}, {reverse: true}]
    """)
{
    /// <summary>
    /// Digits follow the order of the table. A damage of 3 passes BETWEEN 1 and 3, so the upper
    /// bound counts as inside. Completing QUARRY flips the plain and the reversed level check,
    /// while the entry that names no level fails both times, reversed or not.
    /// </summary>
    [Fact]
    public void Each_looks_at_the_game_as_it_is()
    {
        Assert.Equal("00 0 10 010", Met());
        Me.Storage.Add(Kind("PELT"), 30);
        Me.Propertys.Add(Asset<PropertySO>("BLESSED"));
        Me.Stats.SetCurrent(BaseParameterType.SLASH_DAMAGE, 3);
        Levels.Get(Asset<LevelSO>("QUARRY"))!.state = LevelSO.LevelState.COMPLETE;
        Assert.Equal("10 1 11 100", Met());
    }

    /// <summary>
    /// Gives one digit per requirement, 1 if met, and a space between the four groups, so a single
    /// string comparison shows which one differs.
    /// </summary>
    string Met()
    {
        var row = Asset<ProgressionSO>("TABLE").ProgressionData[0];
        return string.Join(' ',
            string.Concat(row.ItemsRequired.Select(needed => needed.IsConditionsMet(Me) ? 1 : 0)),
            string.Concat(row.PropertysRequired.Select(needed => needed.IsConditionsMet(Me) ? 1 : 0)),
            string.Concat(row.ParameterRequired.Select(needed => needed.IsConditionsMet(Me) ? 1 : 0)),
            string.Concat(row.LevelRequired.Select(needed => needed.IsConditionsMet() ? 1 : 0)));
    }
}
