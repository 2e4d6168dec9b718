/*
 * Carries the content of an old save into a new one, with a separate step for each kind of
 * content. Execute asks the switch and then lets Carry do the work, which finds things in the old
 * save and registers copies in the new one. Storages and units share their bags through
 * StorageReglamentSO.Take, so either step may come first. Both then use Rebuilding, which renews
 * the numbers from the assets and puts the saved progress back.
 */
using ENGINE;

namespace GAME.CORE.SAVES;

/// <summary>A step that does nothing until its content switches it on.</summary>
public abstract class SwitchedReglamentSO : SaveDataReglamentSO
{
    bool _useReglamentOperation;

    /// <summary>
    /// Gives true in every case, also when switched off or when there was nothing to carry. The log
    /// tells the cases apart: a beginning without an end means that Carry gave false.
    /// </summary>
    public sealed override bool Execute(SaveData oldSaveData, SaveData newSaveData)
    {
        if (!_useReglamentOperation)
            return true;
        Tell("Begin reglament operation ");
        if (Carry(oldSaveData, newSaveData))
            Tell("End reglament operation ");
        return true;
    }

    /// <summary>False where the old save has nothing to carry over.</summary>
    protected abstract bool Carry(SaveData oldSaveData, SaveData newSaveData);

    protected void Tell(string text) => GameLog.Log($"{GetType().Name}: {text}");
}

/// <summary>Carries nothing over. It only shows in the log that the list of steps was gone through.</summary>
public sealed class StandartSaveDataReglamentSO : SaveDataReglamentSO
{
    public override bool Execute(SaveData oldSaveData, SaveData newSaveData) => true;
}

/// <summary>
/// Copies nothing; when switched on it leaves only its two lines in the log.
/// </summary>
public sealed class MetaDataSaveDataReglamentSO : SwitchedReglamentSO
{
    protected override bool Carry(SaveData oldSaveData, SaveData newSaveData) => true;
}

public sealed class KeyPointReglamentSO : SwitchedReglamentSO
{
    protected override bool Carry(SaveData oldSaveData, SaveData newSaveData)
    {
        // Added to the key points that the new save has, not put in their place.
        newSaveData.KeyPoints.Add(oldSaveData.KeyPoints);
        return true;
    }
}

/// <summary>The levels as they are, and where the player is, goes, and comes back to.</summary>
public sealed class LevelSaveDataReglamentSO : SwitchedReglamentSO
{
    protected override bool Carry(SaveData oldSaveData, SaveData newSaveData)
    {
        if (oldSaveData.ServiceLocator.Get<Levels>(Levels.Key) is not { } old)
            return false;
        // Levels that the new save has already are added to; otherwise a new set is begun and
        // registered below.
        var levels = newSaveData.ServiceLocator.Get<Levels>(Levels.Key) ?? new Levels();
        foreach (var level in old.Items)
        {
            levels.InnerAdd(level.Copy());
            Tell($"Copy level {level.ID} to new save file");
        }
        // The copies have to be in place before this, because Find looks in the new set. So the
        // new save points to its own levels and not to objects of the old one.
        Find(old.NextSO, "Next level", level => levels.Next = level);
        Find(old.Current?.LevelSO, "Current level", level => levels.Current = level);
        Find(old.SavedLevel_1_SO, "Saved level 1", level => levels.SavedLevel_1 = level);
        newSaveData.ServiceLocator.Register(levels, Levels.Key);
        return true;

        void Find(LevelSO? levelSO, string what, Action<Level> set)
        {
            // Where no level is found the setter isn't called, and the place keeps what it had.
            if (levels.GetLevel(levelSO) is { } level)
                set(level);
            else
                Tell($"{what} is null!");
        }
    }
}

/// <summary>Those whose asset is gone stay behind.</summary>
public sealed class SaveValueReglamentSO : SwitchedReglamentSO
{
    protected override bool Carry(SaveData oldSaveData, SaveData newSaveData)
    {
        // A value that the new save has already is kept, so a second run doesn't overwrite it.
        foreach (var asset in GameResources.GetResourceList<SavedValueSO>())
            if (oldSaveData.ServiceLocator.Get<SavedValue>(asset.ID) is { } old && newSaveData.ServiceLocator.Get<SavedValue>(asset.ID) is null)
            {
                newSaveData.ServiceLocator.Register(old.Copy(), asset.ID);
                Tell($"Copy saved value {asset.ID}");
            }
        return true;
    }
}

/// <summary>Those whose asset is gone stay behind.</summary>
public sealed class TimedValueReglamentSO : SwitchedReglamentSO
{
    protected override bool Carry(SaveData oldSaveData, SaveData newSaveData)
    {
        // As with saved values, what the new save has comes before what the old one had.
        foreach (var asset in GameResources.GetResourceList<TimedValueSO>())
            if (oldSaveData.ServiceLocator.Get<TimedValue>(asset.ID) is { } old && newSaveData.ServiceLocator.Get<TimedValue>(asset.ID) is null)
            {
                newSaveData.ServiceLocator.Register(old.Copy(), asset.ID);
                Tell($"Copy timed value {asset.ID}");
            }
        return true;
    }
}

/// <summary>Everything that lies anywhere, as its kind is made now.</summary>
public sealed class StorageReglamentSO : SwitchedReglamentSO
{
    protected override bool Carry(SaveData oldSaveData, SaveData newSaveData)
    {
        if (oldSaveData.ServiceLocator.GetList<Storage>() is not { } storages)
            return false;
        // Take gives the storage of the new save, so the stacks rebuilt are the copies. If the
        // unit step was here first, they are the ones in the unit's bag.
        foreach (var old in storages)
            foreach (var stack in Take(old, newSaveData, Tell).Items)
                Rebuilding.Rebuild(stack);
        return true;
    }

    /// <summary>A bag is one object, whichever step needs it first.</summary>
    internal static Storage Take(Storage old, SaveData newSaveData, Action<string> tell)
    {
        // The first call copies and registers, and later calls for the same ID get that same
        // object. Otherwise a unit's bag and the registered storage would be two, and a change to
        // one wouldn't show in the other.
        if (newSaveData.ServiceLocator.Get<Storage>(old.ID) is { } known)
            return known;
        var copy = old.Copy();
        copy.ID = old.ID;
        newSaveData.ServiceLocator.Register(copy, old.ID);
        tell($"Copy storage {old.ID}");
        return copy;
    }
}

/// <summary>Everybody, as their kind is made now and as far as they had come.</summary>
public sealed class UnitReglamentSO : SwitchedReglamentSO
{
    protected override bool Carry(SaveData oldSaveData, SaveData newSaveData)
    {
        if (oldSaveData.ServiceLocator.GetList<Unit>() is not { } units)
            return false;
        foreach (var old in units)
        {
            var unit = newSaveData.ServiceLocator.Get<Unit>(old.ID);
            if (unit is null)
            {
                unit = new(old, old.ID);
                // The bag is taken over as the object registered in the new save. The empty action
                // keeps Take from logging here.
                unit.Equipment.TakeOver(StorageReglamentSO.Take(old.Storage, newSaveData, static _ => { }));
                newSaveData.ServiceLocator.Register(unit, old.ID);
                Tell($"Copy unit ({old.SOID}) {old.ID}");
            }
            // Units that the new save had already are rebuilt too. The unit and its equipment come
            // first, so that the last Recalculate works with the renewed numbers of both.
            Rebuilding.Rebuild(unit);
            Rebuild(unit.Equipment);
            unit.Recalculate(true);
        }
        return true;
    }

    void Rebuild(Equipment equipment)
    {
        Tell($"Recalculate equipment - {equipment}");
        foreach (var stack in equipment.Storage.Items)
            if (ItemContainer.IsTotalEmpty(stack))
            {
                Tell("item is null ");
                equipment.Storage.RemoveExactItemContainer(stack);
            }
            else
                Rebuilding.Rebuild(stack);
        foreach (var slot in equipment)
            if (slot.ItemContainer is not { } worn)
                continue;
            else if (ItemContainer.IsTotalEmpty(worn))
            {
                Tell("equiped item is null ");
                slot.Unset(silent: true);
            }
            else
                Rebuilding.Rebuild(worn);
        // A failure in one unit's equipment is only logged, so the units after it are still
        // carried over.
        try
        {
            equipment.Recalculate();
        }
        catch (Exception failure)
        {
            Tell($"equipment recalculation error: {failure}");
        }
    }
}

/// <summary>Gives what was saved the numbers that its kind begins with now, and the level, tier and experience that it had.</summary>
static class Rebuilding
{
    public static void Rebuild(Unit unit)
    {
        if (unit.UnitSO is not { } kind)
            return;
        // Has to be read before Clear, which takes away the numbers it is made from.
        var had = new Progress(unit.Stats);
        unit.Stats.Clear();
        unit.Stats.Add(kind.BasicParameters);
        // If the unit was saved at level 7 and its kind begins at 1, six levels are added without
        // bonuses. The bonuses are then asked for once, for the range from 0 to 7.
        ProgressionSystem.AddLevels(unit, had.LevelsAbove(unit.Stats), withBonuses: false);
        ProgressionSystem.AddLevelBonus(unit, 0, had.Level, isAnew: true);
        had.Restore(unit.Stats);
    }

    public static void Rebuild(ItemContainer stack)
    {
        if (stack.ItemSO is not { } kind)
            return;
        // Zero is taken as not set and filled from the asset; any other saved limit stays, even if
        // the asset has another now.
        if (stack.MaxStack == 0)
            stack.MaxStack = kind.MaxStack;
        var had = new Progress(stack.Stats);
        stack.Stats.Clear();
        stack.Stats.Add(kind.BaseParameters);
        ProgressionSystem.AddLevels(stack, had.LevelsAbove(stack.Stats), withBonuses: false);
        ProgressionSystem.AddLevelBonus(stack, 0, had.Level);
        // Tier and experience are put back after the levels, so that the saved values have the
        // last word. The item is recalculated only after that.
        had.Restore(stack.Stats);
        stack.Item.Recalculate();
    }

    /// <summary>
    /// The values are read once, when the struct is made, so later changes to the stats don't reach
    /// it.
    /// </summary>
    readonly struct Progress(Stats stats)
    {
        readonly int _tier = Maths.ToInt(stats.GetCurrentValue(BaseParameterType.TIER));
        readonly float _expirience = stats.GetCurrentValue(BaseParameterType.EXPIRIENCE);

        public int Level { get; } = Maths.ToInt(stats.GetCurrentValue(BaseParameterType.LEVEL));

        /// <summary>
        /// Counts from the base level in the renewed stats: saved at 5 with a kind that begins at 2
        /// gives 3.
        /// </summary>
        public int LevelsAbove(Stats fresh) => Level - Maths.ToInt(fresh.GetBaseValue(BaseParameterType.LEVEL));

        public void Restore(Stats rebuilt)
        {
            // A tier of 0 isn't written to something whose kind has no tier, so it gains no
            // needless number. A saved tier of 2 is written even then.
            if (rebuilt.GetBase(BaseParameterType.TIER) is not null || _tier != 0)
            {
                rebuilt.SetBase(BaseParameterType.TIER, _tier);
                rebuilt.SetCurrent(BaseParameterType.TIER, _tier);
            }
            // Experience is put back only where the renewed stats have a place for it.
            if (rebuilt.GetCurrent(BaseParameterType.EXPIRIENCE) is not null)
                rebuilt.SetCurrent(BaseParameterType.EXPIRIENCE, _expirience);
        }
    }
}
