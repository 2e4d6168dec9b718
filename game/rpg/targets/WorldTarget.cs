using ENGINE;

namespace GAME.RPG.TARGETS;

/// <summary>Makes a thing in the world a target, alive or dead.</summary>
public sealed class WorldTarget : SceneComponent
{
    public SceneEvent OnIsAliveFalseEvent = new();
    public event Action<bool>? OnIsAliveEvent;

    bool _isAlive;

    /// <summary>Tells of it whenever it is set, also to what it was.</summary>
    public bool isAlive
    {
        get => _isAlive;
        set
        {
            _isAlive = value;
            if (!value)
                OnIsAliveFalseEvent.Invoke();
            OnIsAliveEvent?.Invoke(value);
        }
    }

    public void IsAliveTrue()
    {
        if (_isAlive)
            return;
        _isAlive = true;
        OnIsAliveEvent?.Invoke(true);
    }

    public void IsAliveFalse()
    {
        if (_isAlive)
            isAlive = false;
    }
}
