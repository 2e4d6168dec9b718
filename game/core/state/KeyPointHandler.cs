/*
 * Connects one progress flag to scene events. The flag is tested by itself on creation, on start
 * or not at all, as _initializeMethod says, and the scene can test it again through KeyPointExist.
 */
using ENGINE;

namespace GAME.CORE.STATE;

/// <summary>Lets the scene test, set and clear a progress flag.</summary>
public sealed class KeyPointHandler : SceneComponent
{
    public enum InitializeMethod { NONE, ON_AWAKE, ON_START }

    public SceneEvent OnKeyPointExist = new();
    public SceneEvent OnKeyPointNotExist = new();
    public SceneEvent OnKeyPointSaved = new();
    public SceneEvent OnKeyPointRemoved = new();
    KeyPointSO _keyPointSO = null!;
    InitializeMethod _initializeMethod = InitializeMethod.ON_START;

    protected override void OnCreate()
    {
        if (_initializeMethod == InitializeMethod.ON_AWAKE)
            KeyPointExist();
    }

    protected override void OnStart()
    {
        if (_initializeMethod == InitializeMethod.ON_START)
            KeyPointExist();
    }

    /// <summary>
    /// Exactly one of the two events is raised at each call.
    /// </summary>
    public void KeyPointExist() => (_keyPointSO.KeyPointExist() ? OnKeyPointExist : OnKeyPointNotExist).Invoke();

    public void SaveKeyPoint()
    {
        _keyPointSO.SaveKeyPoint();
        // Raised after the change, so listeners that test the flag see its new state. It comes
        // even if the flag was set before.
        OnKeyPointSaved.Invoke();
    }

    public void RemoveKeyPoint()
    {
        _keyPointSO.RemoveKeyPoint();
        OnKeyPointRemoved.Invoke();
    }

    public KeyPoint? GetKeyPoint() => _keyPointSO.GetKeyPoint();
}
