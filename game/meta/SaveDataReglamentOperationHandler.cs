/*
 * Repairs the loaded save in a fixed row of steps, which Invoke starts through FixSaveData. A new
 * save is made first if that is wanted, because all later steps write to whatever PlayerData holds
 * by then, and the game version is written last. Begin logs the heading of a step and hands back
 * its switch, so a step can leave at once. The steps change the saved objects in place, measured
 * against the assets as they are now. UseOf tells what happens to a key point here and has to
 * agree with RepairKeyPoints and RepairEvents.
 */
using ENGINE;
using ENGINE.CONTENT;
using GAME.NET;

namespace GAME.CORE.SAVES;

/// <summary>Repairs the loaded save after an update, one thing after the other. What has no switch is always done.</summary>
public sealed class SaveDataReglamentOperationHandler : SceneComponent, IKeyPointUser
{
    /// <summary>A quest whose asset is called otherwise now.</summary>
    [Row("oldID", "newID")]
    public sealed class SOIDRepairData
    {
        public string oldID = "";
        public string newID = "";
    }

    [Row("levelSO", "newState")]
    public sealed class RepairLevelStatusData
    {
        public LevelSO levelSO = null!;

        /// <summary>For levels that somebody has found already.</summary>
        public LevelSO.LevelState newState;
    }

    /// <summary>Somebody who has done one quest and never heard of the next is told of it by a key point.</summary>
    public sealed class QuestEventsRepairData : IKeyPointUser
    {
        public string questIDExist = "MAIN_2_1";
        public string questIDNotExist = "MAIN_3";
        public KeyPointSO addQuestKeyPointsSO = null!;

        /// <summary>
        /// The only key point held here is one that RepairQuestEvents saves, so the answer doesn't
        /// depend on which is asked about.
        /// </summary>
        KeyPointUse IKeyPointUser.UseOf(KeyPointSO keyPointSO) => KeyPointUse.SET;
    }

    /// <summary>The save gets a new identity, and keeps all that is in it.</summary>
    bool _createNewFiles;

    /// <summary>Where the player goes on; without one they stay where they are.</summary>
    LevelSO? _teleportToLevelSO;
    bool _clearTradersGoods;
    /// <summary>
    /// While this is empty no trader is cleared, even with the switch on.
    /// </summary>
    List<TradingGoodsSO> _tradingGoodsSO = [];

    /// <summary>These begin anew.</summary>
    List<QuestSO> _repairQuestsSO = [];
    List<SOIDRepairData> _repairQuestsSOID = [];
    /// <summary>
    /// A point that stands in both lists ends up set, since RepairKeyPoints removes before it adds.
    /// </summary>
    List<KeyPointSO> _addKeyPointsSO = [];
    List<KeyPointSO> _removeKeyPointsSO = [];
    bool _repairLevels;
    /// <summary>
    /// Read only while _repairLevels is on, after the numbers of all levels have been renewed.
    /// </summary>
    List<RepairLevelStatusData> _repairLevelData = [];

    /// <summary>Takes out whatever the game no longer has.</summary>
    bool _repairStorages;

    /// <summary>Callings gain and lose numbers as their assets have.</summary>
    bool _repairSpecializations;

    /// <summary>Whoever has the first key point and not the last gets the one between.</summary>
    bool _repairEvents;
    KeyPointSO? _conditionPointsSO;
    KeyPointSO? _eventPointsSO;
    KeyPointSO? _endEventPointsSO;
    bool _repairQuestEvents;
    QuestsSO? _mainQuestsSO;
    List<QuestEventsRepairData> _questEventsRepairDatas = [];

    /// <summary>Known recipes are learned anew, with the numbers that they have now.</summary>
    bool _repairCraftSchemes;
    CraftSchemeStorageSO? _craftSchemeStorageSO;

    /// <summary>Things gain the properties that their kinds have gained.</summary>
    bool _repairItems;

    /// <summary>
    /// Looked up at each use and not kept, because CopyToNewSaveFile may hand PlayerData another
    /// save between two steps.
    /// </summary>
    static ServiceLocator Saved => PlayerData.Data.ServiceLocator;

    /// <summary>Of everybody's equipment.</summary>
    static IEnumerable<EquipmentSlot> Slots => (Saved.GetList<Unit>() ?? []).SelectMany(static unit => unit.Equipment.Slots);

    public void Invoke() => FixSaveData();

    public void FixSaveData()
    {
        GameLog.Log("----------REGLAMENT SAVE DATA--------------");
        CopyToNewSaveFile();
        ClearTraders();
        RepairKeyPoints();
        MovePlayer();
        RepairQuests();
        RepairLevels();
        RepairStorages();
        RepairSpecializations();
        RepairAccount();
        RepairEvents();
        RepairQuestEvents();
        RepairCraftSchemes();
        RepairItems();
        // Written last: if a step throws, this line isn't reached and the version isn't marked as
        // current.
        PlayerData.Data.GameVersion = App.Version;
    }

    /// <summary>
    /// Fills fresh objects from the present ones and hands them to PlayerData, for the local and
    /// the network save alike. It has to run before the other repairs, or they would work on the
    /// save that is being left.
    /// </summary>
    public void CopyToNewSaveFile()
    {
        if (!_createNewFiles)
            return;
        Log.Info("------CREATING NEW SAVE FILE BY COPY------");
        var save = new SaveData();
        save.CopyFrom(PlayerData.Data);
        PlayerData.ReinitSaveData(save);
        var network = new NetworkSaveData();
        network.CopyFrom(PlayerData.NetData);
        PlayerData.ReinitNetworkSaveData(network);
    }

    /// <summary>
    /// SET is asked before REMOVED, which fits a point in both lists: it is removed first and then
    /// saved again. The condition and end points of RepairEvents are only read, so they fall
    /// through to ASKED unless a list names them.
    /// </summary>
    KeyPointUse IKeyPointUser.UseOf(KeyPointSO keyPointSO) =>
        _addKeyPointsSO.Contains(keyPointSO) || keyPointSO == _eventPointsSO ? KeyPointUse.SET : _removeKeyPointsSO.Contains(keyPointSO) ? KeyPointUse.REMOVED : KeyPointUse.ASKED;

    void ClearTraders()
    {
        if (!Begin(_clearTradersGoods, "TRADERS DATA"))
            return;
        // Traders are found by the ID of their asset. One who isn't registered yet has nothing to
        // clear and is passed over.
        foreach (var unitSO in _tradingGoodsSO.SelectMany(static goods => goods.UnitsSO))
            if (Unit.Get(unitSO.ID) is { } trader)
            {
                trader.Storage.Clear();
                GameLog.Log($"Trader: {trader.SOID} - clear storage");
            }
    }

    void RepairKeyPoints()
    {
        Begin(true, "KEY POINTS");
        foreach (var point in _removeKeyPointsSO)
        {
            point.RemoveKeyPoint();
            GameLog.Log($"Removed key point: {point.ID} ({point.Index})");
        }
        foreach (var point in _addKeyPointsSO)
        {
            point.SaveKeyPoint();
            GameLog.Log($"Added key point: {point.ID} ({point.Index})");
        }
    }

    void MovePlayer()
    {
        if (_teleportToLevelSO is null)
            return;
        // Current takes the level itself and NextSO its asset, so that both name the same place.
        Levels.Instance.Current = Levels.Get(_teleportToLevelSO);
        Levels.Instance.NextSO = _teleportToLevelSO;
    }

    void RepairQuests()
    {
        Begin(true, "QUESTS");
        foreach (var quest in GameResources.GetResourceList<QuestsSO>().SelectMany(static list => Quests.Get(list)))
        {
            GameLog.Log($"Quest SOID: {quest.SOID}");
            // Find takes the first pair that fits, and the new name isn't looked up again. With
            // the pairs A to B and B to C, a quest saved as A becomes B here, not C. Without a
            // pair the ID stays.
            quest.SOID = _repairQuestsSOID.Find(repair => repair.oldID == quest.SOID)?.newID ?? quest.SOID;
            if (!_repairQuestsSO.Exists(questSO => questSO.IsEqual(quest.QuestSO)))
                continue;
            quest.Reset();
            GameLog.Log($"Quest reset: {quest.SOID}");
        }
    }

    void RepairLevels()
    {
        // A save without registered levels ends the step here, after its heading has been logged.
        if (!Begin(_repairLevels, "LEVELS") || Saved.Get<Levels>(Levels.Key) is not { } levels)
            return;
        foreach (var level in levels.Items)
        {
            level.Stats.Clear();
            level.Stats.Add(level.LevelSO?.Parameters);
            GameLog.Log($"Level SOID: {level.ID}");
        }
        // The comparison relies on the order of LevelState: only levels that stand above CLOSED
        // get the new state, so this can't open one that is still closed.
        foreach (var repair in _repairLevelData)
            if (levels.GetLevel(repair.levelSO) is { state: > LevelSO.LevelState.CLOSED } level)
            {
                level.state = repair.newState;
                GameLog.Log($"Level SOID: {level.ID} set new state: {level.state}");
            }
    }

    void RepairStorages()
    {
        if (!Begin(_repairStorages, "STORAGE"))
            return;
        foreach (var storage in Saved.GetList<Storage>() ?? [])
        {
            GameLog.Log($"Storage ID: {storage.ID}");
            // A stack whose ItemSO is null has no asset to be drawn from. Its saved SOID is still
            // there for the log.
            foreach (var stack in storage.GetByFilter(static stack => stack.ItemSO is null))
            {
                storage.RemoveExactItemContainer(stack);
                GameLog.Log($"Clear item: {stack.SOID}");
            }
        }
        foreach (var slot in Slots)
            if (slot.Worn is { ItemSO: null } worn)
            {
                // The thing is held in worn before the slot is emptied, so the next line can still
                // name it.
                slot.Unset(silent: true);
                GameLog.Log($"Clear item: {worn.SOID}");
            }
    }

    void RepairSpecializations()
    {
        if (!Begin(_repairSpecializations, "SPECIALIZATIONS") || Unit.Get("PLAYER") is not { } player)
            return;
        foreach (var specialization in player.Specializations.Items)
        {
            GameLog.Log($"Specializtion: {specialization.SOID}");
            // Without an asset there is nothing to measure against, and the calling keeps its
            // numbers as saved.
            if (specialization.SpecializationSO is { } kind)
                Rebuild(specialization.Stats, new Stats(kind.Parameters));
        }
    }

    /// <summary>Numbers that are there keep their values.</summary>
    static void Rebuild(Stats stats, Stats fresh)
    {
        // Built apart, since the old numbers are read until the end of the loops. If the save has
        // A at 5 and B at 2, and the asset has A at 1 and C at 3, the result is A at 5 and C at 3.
        // B is dropped because only the asset's parameters are gone through.
        var rebuilt = new Stats();
        var added = new List<BaseParameter>();
        foreach (var parameter in fresh.Base)
            if (stats.Base.Get(parameter.SOID) is { } known)
            {
                rebuilt.Base.Add(known);
                if (stats.Current.Get(parameter.SOID) is { } current)
                    rebuilt.Current.Add(current);
                GameLog.Log($"Parameter {parameter.SOID} - fixed!");
            }
            else
                added.Add(parameter);
        foreach (var parameter in added)
        {
            // A new number has no saved progress, so it begins with the asset's parameter as both
            // base and current.
            rebuilt.Base.Add(parameter);
            rebuilt.Current.Add(parameter);
            GameLog.Log($"New parameter {parameter.SOID} - added!");
        }
        // Emptied only now that all known numbers are in rebuilt. The Stats object itself stays,
        // so whoever holds it sees the new content.
        stats.Clear();
        stats.Add(rebuilt);
    }

    /// <summary>Guests that were registered before there was a mark for them.</summary>
    static void RepairAccount()
    {
        // Only a synchronized profile with an email is considered. The search heeds upper and
        // lower case, and finds the word anywhere in the address.
        if (PlayerData.Data.ServerProfile is { isServerSynchronized: true, isGuest: false, email: { } email } profile && email.Contains("guest"))
            profile.isGuest = true;
    }

    void RepairEvents()
    {
        // A condition point that isn't set counts as not reached and ends the step, while a
        // missing end point doesn't hold it back. Key points changed by RepairKeyPoints already
        // count here.
        if (!Begin(_repairEvents, "EVENTS") || _conditionPointsSO?.KeyPointExist() != true || _endEventPointsSO?.KeyPointExist() == true)
            return;
        _eventPointsSO?.SaveKeyPoint();
        GameLog.Log("EVENTS DIALOG ADDED!");
    }

    void RepairQuestEvents()
    {
        if (!Begin(_repairQuestEvents, "QUEST EVENTS") || _mainQuestsSO is null)
            return;
        var (quests, completed) = (Quests.Get(_mainQuestsSO), QuestsInfo.Instance.CompletedQuestsSOID);
        // With MAIN_2_1 completed, and MAIN_3 neither completed nor in the list, the key point is
        // saved. A quest that is already under way stops it. RepairQuests ran earlier, so the list
        // is compared under its renamed IDs.
        foreach (var repair in _questEventsRepairDatas)
            if (completed.Contains(repair.questIDExist) && !completed.Contains(repair.questIDNotExist)
                && !quests.QuestList.Exists(quest => quest.SOID == repair.questIDNotExist))
            {
                repair.addQuestKeyPointsSO.SaveKeyPoint();
                GameLog.Log($"QUEST EVENT {repair.addQuestKeyPointsSO.ID} REPAIR!");
            }
    }

    void RepairCraftSchemes()
    {
        if (!Begin(_repairCraftSchemes, "CRAFT SCHEMES") || _craftSchemeStorageSO is null || CraftSchemeStorage.GetStorage(_craftSchemeStorageSO) is not { } book)
            return;
        // ToList is needed because the query is lazy: without it the loop below would read the
        // book after it was emptied. Schemes whose asset is gone are left out, and so are
        // forgotten.
        var known = book.Items.Select(static scheme => scheme.CraftSchemeSO).OfType<CraftSchemeSO>().ToList();
        book.Clear();
        foreach (var schemeSO in known)
            book.Add(schemeSO);
        // Comes after the book is full again, since the production lines learn from it.
        foreach (var line in (Saved.GetList<Craft>() ?? []).SelectMany(static station => station.ProductionLines.Items))
            line.Relearn(book);
    }

    void RepairItems()
    {
        if (!Begin(_repairItems, "ITEM CONTAINERS"))
            return;
        var kept = (Saved.GetList<Storage>() ?? []).SelectMany(static storage => storage.Items);
        var worn = Slots.Select(static slot => slot.Worn).OfType<ItemContainer>();
        // Goes through stored and worn things alike. Properties are added and none taken away; a
        // thing without an asset is skipped.
        foreach (var stack in kept.Concat(worn))
            stack.ItemSO?.Propertys.ForEach(stack.Item.Propertys.Add);
    }

    /// <summary>
    /// With true it serves as a heading only, for steps that have no switch.
    /// </summary>
    static bool Begin(bool isWanted, string what)
    {
        if (isWanted)
            GameLog.Log($"----------REPAIR {what}--------------");
        return isWanted;
    }
}
