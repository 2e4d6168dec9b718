using ENGINE;
using ENGINE.CANVAS;

namespace GAME.WINDOWS;

/// <summary>Shows a worn thing that can be used right away: a horn, a charm.</summary>
public sealed class META_UI_ArtifactSlotNode : FollowingPanel<EquipmentSlot>
{
    public SceneEvent OnInitEvent = new();
    public SceneEvent OnEmptyTrueEvent = new();
    public SceneEvent OnEmptyFalseEvent = new();
    public SceneEvent<ItemContainer> OnUseEvent = new();
    Image _image_Icon = null!;
    EquipmentSlotSO _equipmentSlotSO = null!;

    public void Init(WorldUnit? worldUnit)
    {
        Follow(worldUnit?.Equipment?.Get(_equipmentSlotSO));
        OnInitEvent.Invoke();
    }

    public override void UpdateInfo()
    {
        if (Shown?.Worn is not { } worn)
        {
            OnEmptyTrueEvent.Invoke();
            return;
        }
        _image_Icon.Sprite = worn.ItemSO?.Icon;
        OnEmptyFalseEvent.Invoke();
    }

    public void OnUseButtonClick()
    {
        if (Shown?.Worn is { } worn)
            OnUseEvent.Invoke(worn);
    }

    protected override void Listen(EquipmentSlot shown) => shown.OnChangeEvent += Tell;
    protected override void Leave(EquipmentSlot shown) => shown.OnChangeEvent -= Tell;
}
