namespace GAME.CORE.SAVES;

/// <summary>Values that content keeps under names of its own.</summary>
public interface INamedValues
{
    bool HasValue(string ID);

    /// <summary>The value, or false, 0 or none where there isn't one.</summary>
    T? GetValue<T>(string ID);

    void SetValue<T>(string ID, T value);
}
