/*
 * Runs quests whose nodes ask about the player's bag, storages, equipment, parameters and life,
 * and checks when a condition lets the quest go on and which branch it takes. A test hands a node
 * tree as text to Take, changes the hero or the stash, and then reads Said, which grows with the
 * messages that the quest has printed. Because Said is never emptied within a test, an assert
 * depends on the steps before it, and their order matters. The hero, the stash, the head slot and
 * the helpers for ringing and equipping are inherited from PlayerQuestTest.
 */
using GAME.ITEMS.MODEL;
using GAME.RPG.PARAMETERS;
using GAME.RPG.QUEST;
using GAME.RPG.TARGETS;

namespace TESTS.GAME;

public class QuestConditionTests : PlayerQuestTest
{
    [Theory]
    [InlineData("PLAYER_HasItemInInventory: {generatedItemList: {HERB: 2, ORE: 1}}")]
    [InlineData("PLAYER_HasItemInInventory: {unitGetType: CURRENT_UNIT, generatedItemList: {HERB: 2, ORE: 1}}")]
    [InlineData("PLAYER_HasItemInStorage: {storageID: PLAYER, generatedItemList: {HERB: 2, ORE: 1}}")]
    public void Waits_for_things_and_goes_on_when_the_last_one_comes(string condition)
    {
        Take($"[{condition}, {A}]");
        // Three herbs are more than the two that are wanted, but the ore is still missing, so a
        // surplus of one item must not stand in for another.
        _hero.Storage.Add(Item("HERB"), 3);
        Assert.Equal("", Said);
        _hero.Storage.Add(Item("ORE"), 1);
        Assert.Equal("a", Said);
        // Once met, the condition is spent: emptying the storage and filling it again completes
        // the set a second time and must not print another "a".
        _hero.Storage.Clear();
        _hero.Storage.Add(Item("HERB"), 3);
        _hero.Storage.Add(Item("ORE"), 1);
        Assert.Equal("a", Said);
    }

    [Fact]
    public void What_is_wanted_is_drawn_once_and_told()
    {
        Take("""[PLAYER_HasItemInInventory: {generatedItemList: {HERB: 3..5}, descriptionText: "Bring {0}"}]""");
        // Two herbs are below the lowest possible draw of three, so the condition stays open
        // whatever number is drawn.
        _hero.Storage.Add(Item("HERB"), 2);
        // The drawn amount is read before the reload and compared with the text after it, so a
        // second draw on loading would show. With a draw of 4 the text reads "Bring Herb: (2/4) ".
        var wanted = List.Single().Data.Get<List<ItemContainer>>("INVENTORY_ITEM_LIST_1")!.Single().Amount;
        SaveAndLoad();
        Assert.Equal($"Bring Herb: (2/{wanted}) \r\n", Asset<QuestSO>("Q").GetQuestFullDescription(List.Single()));
    }

    /// <summary>Of a stash the first branch is for what is missing.</summary>
    [Theory]
    [InlineData("PLAYER_HasItemInInventory: {conditionVariantType: LOGIC, generatedItemList: HERB}", "yes", "no")]
    [InlineData("PLAYER_HasItemInStorage: {storageID: PLAYER, conditionVariantType: LOGIC, generatedItemList: HERB}", "there", "missing")]
    [InlineData("PLAYER_HasStorageFreeSpace: {storageID: STASH, amountSpace: 2, conditionVariantType: LOGIC}", "yes", "no")]
    [InlineData("PLAYER_IsEquipedInSlot: {equipmentSlotSO: HEAD, conditionVariantType: LOGIC}", "yes", "no")]
    [InlineData("PLAYER_IsEquipedInSlot: {equipmentSlotSO: HEAD, setUnsetType: UNSET, conditionVariantType: LOGIC}", "no", "yes")]
    [InlineData("PLAYER_WorldUnitParameterCompare: {logicType: IF, sourceParameterGetter: UNIT STRENGTH, comparsionType: BETWEEN, compareParameterGetter: 8, compareParameterMaxGetter: 9}", "yes", "no")]
    [InlineData("PLAYER_WorldUnitParameterCompare: {logicType: IF, sourceParameterGetter: UNIT STRENGTH, percentSourceType: IS_PERCENT_OF, perncentSourceOfParameterGetter: UNIT STRENGTH BASE, comparsionType: EQUAL, compareParameterGetter: 200}", "yes", "no")]
    public void Asks_and_takes_a_branch(string condition, string holds, string fails)
    {
        // The "yes" or "missing" branch is written first, whichever outcome it stands for. The
        // UNSET row holds for an empty slot, so it becomes "yes: [B], no: [A]", and "ba" is the
        // right result for all rows.
        var branches = fails is "missing" or "yes" ? $"{fails}: [{B}], {holds}: [{A}]" : $"{holds}: [{A}], {fails}: [{B}]";
        // The jump back to the bell makes the quest ask once per ring: the first ring comes before
        // the hero is changed, the second after it.
        Take($"[EVENTS_ExternalEvent bell: {{questEventSO: BELL}}, {{{condition}, {branches}}}, LOGIC_GoTo: {{nodeID: bell}}]");
        Ring();
        _hero.Storage.Add(Item("HERB"), 1);
        _stash.SetMaxStack(1);
        PutOn("CAP");
        // One set of changes serves all rows. A strength of 8 sits on the lower bound of BETWEEN 8
        // and 9, which shows that the bound is included, and the percent row holds if 8 is twice
        // the base value.
        _hero.Stats.SetCurrent(Asset<BaseParameterSO>("STRENGTH"), 8);
        Ring();
        Assert.Equal("ba", Said);
    }

    [Fact]
    public void Waits_for_room_for_a_cap_and_for_a_death()
    {
        // The four named branches wait side by side. The hero is alive at the start, so "l" comes
        // at once, while the other three need a change.
        Take($$"""
            {room: [PLAYER_HasStorageFreeSpace: {storageID: STASH, amountSpace: 2}, DEBUG_ShowConsoleMessage: {text: r}],
             cap: [PLAYER_IsEquipedInSlot: {equipmentSlotSO: HEAD}, DEBUG_ShowConsoleMessage: {text: c}],
             death: [PLAYER_IsUnitAlive: {unitID: PLAYER, reverse: true}, DEBUG_ShowConsoleMessage: {text: d}],
             life: [PLAYER_IsUnitAlive: {unitID: PLAYER}, DEBUG_ShowConsoleMessage: {text: l}]}
            """);
        Assert.Equal("l", Said);
        // The second round repeats the same changes. Since the result has one letter per branch, a
        // condition that has been met no longer reacts; the order r, c, d is that of the steps in
        // the first round.
        for (var i = 0; i < 2; i++)
        {
            _stash.SetMaxStack(0);
            _stash.SetMaxStack(1);
            Head.Unset(silent: false);
            PutOn("CAP");
            _hero.SceneObject!.Get<WorldTarget>()!.IsAliveFalse();
            _hero.SceneObject!.Get<WorldTarget>()!.IsAliveTrue();
        }
        Assert.Equal("lrcd", Said);
    }

    [Fact]
    public void Hears_of_each_thing_that_comes_or_goes()
    {
        // The ore is filtered out, while the herb's coming and its going are both heard, which
        // makes two.
        Take($"[PLAYER_OnInventoryChangeEvent: {{executeNextType: ON_EXACT_ITEM_SO, itemSO: HERB}}, {A}]");
        _hero.Storage.Add(Item("ORE"), 1);
        _hero.Storage.Add(Item("HERB"), 1);
        _hero.Storage.Subtract(Item("HERB"), 1);
        Assert.Equal("aa", Said);
    }

    [Theory]
    [InlineData("logicType: ALWAYS", "aaa")]
    [InlineData("logicType: SINGLE_TIME", "a")]
    [InlineData("logicType: ALWAYS, subscribeType: PARAMETER_CHANGE, baseParameterSO: STRENGTH, baseParameterValueType: CURRENT", "aa")]
    [InlineData("logicType: ALWAYS, subscribeType: PARAMETER_CHANGE, baseParameterSO: STRENGTH, baseParameterValueType: CURRENT_RESULT", "aa")]
    public void Hears_when_numbers_change(string fields, string said)
    {
        // Of the three changes two concern STRENGTH and one HEALTH. Without a filter all three are
        // heard, with SINGLE_TIME the first alone, and with STRENGTH as the filter two.
        Take($"[PLAYER_OnStatsChangeEvent: {{unitGetType: CURRENT_UNIT, {fields}}}, {A}]");
        _hero.Stats.SetCurrent(Asset<BaseParameterSO>("STRENGTH"), 5);
        _hero.Stats.SetCurrent(Asset<BaseParameterSO>("HEALTH"), 5);
        _hero.Stats.SetCurrent(Asset<BaseParameterSO>("STRENGTH"), 6);
        Assert.Equal(said, Said);
    }

    [Theory]
    [InlineData("PLAYER_HasItemInInventory: {unitID: NOBODY}", "failed to find Unit by ID: NOBODY!")]
    [InlineData("PLAYER_HasItemInStorage: {storageID: NOWHERE}", "failed to find Storage by ID: NOWHERE!")]
    [InlineData("PLAYER_HasStorageFreeSpace: {storageID: NOWHERE}", "failed to find Storage by ID: NOWHERE!")]
    [InlineData("PLAYER_IsEquipedInSlot: {equipmentSlotSO: FEET}", "failed to find Unit equipment slot ID: FEET!")]
    public void Says_whom_it_asked_in_vain(string condition, string error)
    {
        // A condition that can't find its subject holds the quest where it is and logs an error
        // with the ID, instead of passing as met or as a plain no.
        Take($"[{condition}, {A}]");
        Assert.Equal("", Said);
        Assert.Contains(Errors, text => text.Contains(error));
    }
}
