using ENGINE;

namespace GAME.DEBUG;

/// <summary>The way into the debug mode: many quick taps on something that doesn't look like a button, and then a password.</summary>
public sealed class DebugManager : SelfStarter
{
    const float SecondsToNext = 1;

    /// <summary>There were enough taps: it is time to ask for the password.</summary>
    public SceneEvent OnDebugEnableEvent = new();
    public SceneEvent OnDebugTrueEvent = new();
    public SceneEvent OnDebugFalseEvent = new();
    int _countMax = 50;
    string? _password;

    [NonSerialized] int _count;
    [NonSerialized] float _time;
    [NonSerialized] bool _isFlag;

    public void OnDebugButtonClick()
    {
        if (_isFlag)
            return;
        _count++;
        _time = SecondsToNext;
        GameLog.Log($"Debug mod: {_count} / {_countMax}");
        if (_count < _countMax)
            return;
        _isFlag = true;
        OnDebugEnableEvent.Invoke();
    }

    public void DebugEnableEvent(string? password)
    {
        if (password != _password)
            return;
        InvokeTrue();
        GameLog.Log("Debug mod: Enabled");
    }

    public void InvokeTrue() => Switch(true, OnDebugTrueEvent);
    public void InvokeFalse() => Switch(false, OnDebugFalseEvent);

    protected override void Begin() => InvokeTrue();

    protected override void OnUpdate()
    {
        if (_count <= 0)
            return;
        _time -= Time.Delta;
        if (_time <= 0)
            _count = 0;
    }

    static void Switch(bool isOn, SceneEvent told)
    {
        PlayerData.Settings.debugMode = isOn;
        PlayerData.SaveData();
        told.Invoke();
    }
}
