/*
 * Generates quests from a tree of generator steps and looks at what the steps left in the quest's
 * data. Simple parameters, named by a saveID, carry numbers from step to step, and
 * PARAMETERS_SetParameter turns them into a value of the finished quest. One test generates many
 * quests from one generator to see the whole range of a draw; the other follows a question into
 * its yes or no branch. World_ supplies the assets that both refer to.
 */
using GAME.RPG.REWARDS;
using System.Globalization;
using GAME.ITEMS.MODEL;
using GAME.RPG.QUEST;
using GAME.RPG.UNIT;

namespace TESTS.GAME;

public class QuestGeneratorTests : QuestTest
{
    const string World_ = """
        BaseParameterSO LEVEL: {type: LEVEL}
        SavedValueSO COINS:
        ItemSO ORE: {priceStruct: {currency: {COINS: 3}}, individualParameters: {LEVEL: 2}}
        RewardSO COIN: {rewardBonusType: SAVED_VALUE, savedValuesSO: COINS}
        UnitSO WOLF: {parameters: {LEVEL: 6}}
        KeyPointSO K: {index: 12}
        """;
    const string Set = "PARAMETERS_SetParameter";
    /// <summary>
    /// The fractions show how numbers are converted. An INT drops the fraction, so 2.7 becomes 2; a
    /// FLOAT is rounded, so 7.4 becomes 7 and the sum 2.7 + 5.9 = 8.6 becomes 9; the amounts of
    /// rewards and items stay 2.7.
    /// </summary>
    const string Two = "PARAMETERS_SetSimpleParameter: {saveID: A, simpleParameterType: FLOAT, valueFloat: 2.7}", Five = "PARAMETERS_SetSimpleParameter: {saveID: B, simpleParameterType: FLOAT, valueFloat: 5.9}";
    /// <summary>
    /// Between 2.7 and 5.9 the expected draws are 2, 3 and 4: the bounds are cut to 2 and 5, and
    /// the upper one is left out. A range written in the content, such as 3..5, includes both ends.
    /// </summary>
    const string Between = "useValue: true, parameterSaveID: A, useValueMax: true, parameterMaxSaveID: B";

    [Theory]
    [InlineData($"[{Set}: {{questParameter: {{ID: P, type: FLOAT, valueFloat: 7.4}}}}]", "7")]
    [InlineData($"[{Set}: {{questParameter: {{ID: P, type: INT, valueInt: 3..5}}}}]", "3 4 5")]
    [InlineData($"[{Two}, {Five}, {Set}: {{{Between}, questParameter: {{ID: P, type: INT}}}}]", "2 3 4")]
    [InlineData($"[{Two}, {Set}: {{useValue: true, parameterSaveID: A, questParameter: {{ID: P, type: INT}}}}]", "2")]
    [InlineData($"[{Two}, {Five}, {Set}: {{{Between}, questParameter: {{ID: P, type: GENERATED_UNIT, generatedUnit: {{SOID: WOLF, Amount: 9}}}}}}]", "2 3 4")]
    [InlineData($"[{Two}, {Set}: {{useValue: true, parameterSaveID: A, questParameter: {{ID: P, type: REWARDS, rewards: {{COIN: 9}}}}}}]", "2.7")]
    [InlineData($"[{Set}: {{questParameter: {{ID: P, type: REWARDS, rewards: {{COIN: 9}}}}}}]", "9")]
    [InlineData($"[{Two}, {Set}: {{useValue: true, parameterSaveID: A, questParameter: {{ID: P, type: ITEMS, generatedItems: [{{itemSO: ORE, spawnChance: 0}}, ORE]}}}}]", "2.7")]
    [InlineData($"[PARAMETERS_SetRandomFloatParameter: {{saveID: A, minValue: 1, maxValue: 2}}, {Set}: {{useValue: true, parameterSaveID: A, questParameter: {{ID: P, type: FLOAT}}}}]", "1 2")]
    [InlineData($"[{Two}, {Five}, MATH_MathOperation: {{value1SaveID: A, mathOperationType: ADD, value2SaveID: B, resultSaveID: A}}, {Set}: {{useValue: true, parameterSaveID: A, questParameter: {{ID: P, type: FLOAT}}}}]", "9")]
    [InlineData($"[ITEMS_GetItemParameter: {{itemParameterType: PRICE, itemSO: ORE, saveID: A}}, {Set}: {{useValue: true, parameterSaveID: A, questParameter: {{ID: P, type: INT}}}}]", "3")]
    [InlineData($"[{Set}: {{useValue: true, parameterSaveID: A, questParameter: {{ID: P, type: INT}}}}, ITEMS_GetItemParameter: {{executeOnInit: true, itemSO: ORE, baseParameterSO: LEVEL, saveID: A}}]", "2")]
    [InlineData($"[UNITS_GetParameter: {{unitFinder: {{unitGetType: UNIT_SO, unitSO: WOLF}}, parameterGetter: UNIT LEVEL BASE, saveID: A}}, {Set}: {{useValue: true, parameterSaveID: A, questParameter: {{ID: P, type: INT}}}}]", "6")]
    public void A_value_of_the_quest_is_drawn_or_worked_out(string steps, string values)
    {
        // Steps run in the order of the list, except where executeOnInit is set: in that row the
        // item's LEVEL is fetched ahead of the steps, so the SetParameter written before it
        // already finds 2.
        Write($"{World_}\nQuestSO Q from _Q: {{rootNode: []}}\nQuestGeneratorSO G: {{questSO: Q, questGiverSO: GIVER, questListSO: BOOK, rootNode: {steps}}}");
        // The row with the UNIT_SO finder needs a registered wolf to read LEVEL from.
        _ = new Unit(Asset<UnitSO>("WOLF"), "WOLF", register: true);
        // Sixty draws make it all but certain that each of three values turns up, so a value
        // missing from the result points to a wrong range.
        var quests = Enumerable.Range(0, 60).Select(_ => Asset<QuestGeneratorSO>("G").Generate()).ToList();
        Assert.Equal(60, quests.Select(quest => quest.ID).Distinct().Count());
        // Order sorts text and not numbers, which is the same here because the values drawn from a
        // range have one digit.
        Assert.Equal(values, string.Join(' ', quests.Select(quest => ValueOf(quest.Data.Get("P"))).Distinct().Order()));
    }

    [Theory]
    [InlineData("LOGIC_IfCondition: {saveID_1: N, comparsionType: MORE, parameterFromType: VALUE, valueInt: 3}", true)]
    [InlineData("LOGIC_IfCondition: {saveID_1: N, comparsionType: MORE, saveID_2: NOTHING}", true)]
    [InlineData("LOGIC_IfCondition: {simpleParameterType_1: STRING, saveID_1: TEXT, comparsionType: LESS, parameterFromType: VALUE, valueString: x}", true)]
    [InlineData("LOGIC_IfCondition: {simpleParameterType_1: BOOL, saveID_1: NOTHING, parameterFromType: VALUE, valueBool: true}", false)]
    [InlineData("KEYPOINTS_HasKeyPoint: {keyPointSO: K}", true)]
    [InlineData("KEYPOINTS_HasKeyPoint: {keyPointType: EXACT_VALUE, value: 12, reverse: true}", false)]
    public void A_question_leads_to_one_of_two_branches(string question, bool isYes)
    {
        // With two dollar signs single braces are plain text, but two closing braces in a row
        // would not be. The space in "{ID: YES} }" keeps them apart and has to stay.
        Write($$"""
            {{World_}}
            QuestSO Q from _Q: {rootNode: []}
            QuestGeneratorSO G:
              questSO: Q
              questGiverSO: GIVER
              questListSO: BOOK
              rootNode:
              - PARAMETERS_SetSimpleParameter: {saveID: N, valueInt: 4}
              - PARAMETERS_SetSimpleParameter: {saveID: TEXT, simpleParameterType: STRING, valueString: x}
              - {{question}}
                yes: [PARAMETERS_SetParameter: {questParameter: {ID: YES} }]
                no: [PARAMETERS_SetParameter: {questParameter: {ID: NO} }]
            """);
        // The key point must be saved before generating, since both KEYPOINTS rows ask about it:
        // one by asset, one by its index 12, where reverse turns the yes into a no.
        Asset<global::GAME.CORE.STATE.KeyPointSO>("K").SaveKeyPoint();
        // The key list must hold the branch's key alone, which also shows that the simple
        // parameters N and TEXT don't end up in the quest's data. The rows show too that a missing
        // number counts as less than 4, a missing bool is not true, and two equal strings give yes
        // even with LESS.
        Assert.Equal([isYes ? "YES" : "NO"], Asset<QuestGeneratorSO>("G").Generate().Data.KeyList);
    }

    /// <summary>
    /// Unwraps units, rewards and items down to their number, calling itself for the inner value.
    /// Single throws unless there is exactly one entry, so the ore with a spawnChance of 0 must
    /// have been left out. The invariant culture keeps "2.7" from becoming "2,7" on some machines.
    /// </summary>
    static string? ValueOf(object? value) => value switch
    {
        GeneratedUnit unit => $"{unit.Value}",
        List<GeneratedSerializedReward> rewards => ValueOf(rewards.Single().Value),
        List<ItemContainer> items => ValueOf(items.Single().Amount),
        _ => Convert.ToString(value, CultureInfo.InvariantCulture),
    };
}
