using ENGINE;

namespace GAME.UTILS;

/// <summary>Keeps a yes or no and tells the scene which.</summary>
public sealed class BooleanHandler : SelfStarter
{
    public SceneEvent OnTrueEvent = new();
    public SceneEvent OnFalseEvent = new();
    bool _value;

    public void Init(bool value) => _value = value;
    public void Invoke() => (_value ? OnTrueEvent : OnFalseEvent).Invoke();

    public void Inverse()
    {
        _value = !_value;
        Invoke();
    }

    protected override void Begin() => Invoke();
}
