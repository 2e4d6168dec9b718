using ENGINE;
using ENGINE.CANVAS;
using ENGINE.DRAWING;

namespace GAME.WINDOWS;

/// <summary>Says what falling would cost here, before anybody falls.</summary>
public sealed class META_UI_PANEL_LevelDeathLogic : SceneComponent
{
    public SceneEvent OnInitEvent = new();

    /// <summary>Whether the words are to be seen beside the pictures.</summary>
    public SceneEvent<bool> OnShowEvent = new();
    Image _image_Inventory = null!;
    Image _image_Equipment = null!;
    LocalizationText _text_Inventory = null!;
    LocalizationText _text_Equipemt = null!;
    List<InventoryDeathLogicDyct> _inventoryLogicDyct = [];
    List<EquipmentDeathLogicDyct> _equipmentLogicDyct = [];

    [NonSerialized] bool _isShowed;

    public void Init()
    {
        _isShowed = false;
        OnInitEvent.Invoke();
    }

    public void UpdateInfo()
    {
        if (InventoryDeathLogicDyct.Find(_inventoryLogicDyct) is { } inventory)
        {
            Show(_image_Inventory, inventory.icon);
            _text_Inventory.Set(0, inventory.description.Text, false);
        }
        if (EquipmentDeathLogicDyct.Find(_equipmentLogicDyct) is { } equipment)
        {
            Show(_image_Equipment, equipment.icon);
            _text_Equipemt.Set(0, equipment.description.Text, false);
        }
    }

    public void OnShowButtonClick()
    {
        _isShowed = !_isShowed;
        OnShowEvent.Invoke(_isShowed);
    }

    protected override void OnEnable()
    {
        PlayerDeathLogic.OnDeathLogicChangeEvent += UpdateInfo;
        GameEventsSystem.Listen<EVENT_LocalizationUpdate>(WhileActive, _ => UpdateInfo());
        UpdateInfo();
    }

    protected override void OnDisable() => PlayerDeathLogic.OnDeathLogicChangeEvent -= UpdateInfo;

    /// <summary>Where there is no picture, there is no place for it either.</summary>
    static void Show(Image image, Sprite? icon)
    {
        image.Sprite = icon;
        image.Object.SetActive(icon is not null);
    }
}
