using ENGINE;
using ENGINE.CANVAS;
using ENGINE.CONTENT;

namespace GAME.WINDOWS;

/// <summary>Somebody alive, with a name and what they wear.</summary>
public sealed class META_UI_PANEL_CharacterView : SceneComponent
{
    static readonly Vector3 _cameraPosition = new(500, 2.8f, -10), _bodyPosition = new(500, 0, 0);

    public SceneEvent<Unit> OnInitEvent = new();
    List<META_UI_NODE_CharacterEquipmentReadonlyNode> _slotsLeft = [];
    List<META_UI_NODE_CharacterEquipmentReadonlyNode> _slotsRight = [];
    LocalizationText? _text_Name;

    /// <summary>Goes far away from everything, with an eye on whoever stands there.</summary>
    Template _cameraTemplate = null!;

    /// <summary>A body without weight or wishes: there is no ground, and the player's keys are not for it.</summary>
    WorldUnit? _bodyTemplate;

    [NonSerialized] Unit? _unit;
    [NonSerialized] Link<SceneObject> _camera;
    [NonSerialized] Link<WorldUnit> _worldUnit;

    IEnumerable<META_UI_NODE_CharacterEquipmentReadonlyNode> Nodes => _slotsLeft.Concat(_slotsRight);

    public void Init(Unit unit)
    {
        _unit = unit;
        unit.Stats.SetCurrent(BaseParameterType.HEALTH, unit.Stats.GetBaseResultValue(BaseParameterType.HEALTH));
        _text_Name?.Set(0, TextUtils.Plain(unit.Info.Name), false);
        UpdateEquipmentSlots();
        OnInitEvent.Invoke(unit);
    }

    public void UpdateEquipmentSlots()
    {
        foreach (var node in Nodes)
            node.Init(_unit?.Equipment.Get(node.SlotType));
    }

    /// <summary>Once for each unit: one that has changed meanwhile gets a new body.</summary>
    public void CreateWorldUnitAndCamera()
    {
        if (_unit is not { } unit || _worldUnit.Value?.Unit == unit)
            return;
        if (_camera.Value is null)
        {
            _camera = _cameraTemplate.Create();
            _camera.Value!.Position = _cameraPosition;
        }
        _worldUnit.Value?.DisposeUnit();
        GameEventsSystem.Trigger(new EVENT_SpawnWorldUnit(unit, _bodyPosition, default, OnWorldUnitCreated, _bodyTemplate));
    }

    public void OnWorldUnitCreated(WorldUnit worldUnit) => _worldUnit = worldUnit;

    public void Dispose()
    {
        _worldUnit.Value?.DisposeUnit();
        _camera.Value?.Destroy();
        (_worldUnit, _camera) = (default, default);
    }

    protected override void OnEnable()
    {
        foreach (var node in Nodes)
            node.Hide();
    }

    protected override void OnDestroy() => Dispose();
}

/// <summary>A place where somebody else wears something. It shows that, or what would belong there.</summary>
public sealed class META_UI_NODE_CharacterEquipmentReadonlyNode : SceneComponent
{
    public SceneEvent OnInitEvent = new();
    public SceneEvent OnHideEvent = new();
    EquipmentSlotSO _equipmentSlotSO = null!;
    Image _icon_SlotType = null!;
    Image _icon_Item = null!;

    [NonSerialized] EquipmentSlot? _equipmentSlot;

    public EquipmentSlotSO SlotType => _equipmentSlotSO;

    /// <summary>Whoever has no such place has nothing to show.</summary>
    public void Init(object? data)
    {
        _equipmentSlot = data as EquipmentSlot;
        if (_equipmentSlot is null)
        {
            Hide();
            return;
        }
        _icon_SlotType.Sprite = _equipmentSlotSO.Icon;
        OnInitEvent.Invoke();
    }

    public void Hide() => OnHideEvent.Invoke();

    public void UpdateInfo()
    {
        var worn = _equipmentSlot?.Worn;
        _icon_Item.Sprite = worn?.ItemSO?.Icon;
        _icon_Item.Object.SetActive(worn is not null);
        _icon_SlotType.Object.SetActive(worn is null);
    }
}
