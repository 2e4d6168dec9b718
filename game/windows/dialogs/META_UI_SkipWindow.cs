using ENGINE;

namespace GAME.WINDOWS;

/// <summary>Offers to leave out what is being shown: at once, or after a while to whoever has a certain property.</summary>
public sealed class META_UI_SkipWindow : SceneComponent
{
    public SceneEvent OnInitEvent = new();
    public SceneEvent OnTimeTrueEvent = new();
    public SceneEvent OnTimeFalseEvent = new();
    PropertySO _propertySO = null!;

    public void Init(Structure? data)
    {
        var isTimed = (data?.Get(StructureKey.WORLD_UNIT) as WorldUnit)?.Unit?.Propertys.Has(_propertySO) == true;
        (isTimed ? OnTimeTrueEvent : OnTimeFalseEvent).Invoke();
        OnInitEvent.Invoke();
    }
}
