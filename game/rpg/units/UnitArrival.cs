using ENGINE;

namespace GAME.RPG.UNIT;

/// <summary>How the graphs of levels and of quests bring somebody to a tagged place.</summary>
static class UnitArrival
{
    /// <summary>The unit is only looked for, or made, where there is such a place. Who gets the body to keep has it hang below the place.</summary>
    public static void Bring(Func<Unit?> find, TagSO? place, Vector3 offset, bool isCurrent, Action<WorldUnit>? keep)
    {
        if (place?.FindFirstOneOfType<SceneObject>() is not { } point)
            GameLog.LogError($"GB_Node_SPAWN_WorldUnit: Cant find spawn position by tag {place?.ID}");
        else if (find() is not { } unit)
            GameLog.LogError("GB_Node_SPAWN_WorldUnit: Cant find unit");
        else
            GameEventsSystem.Trigger(new EVENT_SpawnWorldUnit(unit, point.Position + offset, point.Rotation, OnSpawned));

        void OnSpawned(WorldUnit worldUnit)
        {
            if (keep is not null)
                worldUnit.Object.SetParent(point);
            keep?.Invoke(worldUnit);
            if (isCurrent)
                Units.Instance.CurrentUnit = worldUnit.Unit;
        }
    }
}
