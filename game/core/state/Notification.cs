namespace GAME.CORE.STATE;

/// <summary>A mark that something is new, for badges to follow.</summary>
[Serializable]
public sealed class Notification
{
    /// <summary>Raised whenever it is set, also to what it was.</summary>
    [field: NonSerialized] public event Action<bool>? OnChangeEvent;

    bool _flag;

    public bool Flag
    {
        get => _flag;
        set
        {
            _flag = value;
            OnChangeEvent?.Invoke(value);
        }
    }
}
