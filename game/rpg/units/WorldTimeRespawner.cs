using ENGINE;

namespace GAME.RPG.UNIT;

/// <summary>Says when it is time for somebody to come again, so often and after so long.</summary>
public sealed class WorldTimeRespawner : SceneComponent
{
    public SceneEvent OnTimeCompleteEvent = new();

    /// <summary>-1 is without end.</summary>
    int _respawnCount = -1;

    /// <summary>Seconds of game time.</summary>
    float _respawnTime;

    [NonSerialized] int _currentRespawnCount;

    /// <summary>Begins to count anew.</summary>
    public void Init(int respawnCount, float respawnTime) =>
        (_respawnCount, _respawnTime, _currentRespawnCount) = (respawnCount, respawnTime, respawnCount);

    /// <summary>Begins a wait, if any is left.</summary>
    public void Invoke()
    {
        if (_currentRespawnCount is 0 or < -1)
            return;
        if (_currentRespawnCount > 0)
            _currentRespawnCount--;
        _ = Wait();
    }

    protected override void OnCreate() => _currentRespawnCount = _respawnCount;

    async Work Wait()
    {
        await WhileExists.Seconds(_respawnTime);
        OnTimeCompleteEvent.Invoke();
    }
}
