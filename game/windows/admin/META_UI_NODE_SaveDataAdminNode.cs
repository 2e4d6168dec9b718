using ENGINE;

namespace GAME.META.UI.ADMIN_PANEL_WINDOW;

/// <summary>A copy of the game: to be made, and to be played on.</summary>
public sealed class META_UI_NODE_SaveDataAdminNode : SceneComponent
{
    public SceneEvent OnSaveDataLoadedEvent = new();

    /// <summary>Nothing lies there that can be played. The game goes on as it was.</summary>
    public SceneEvent OnSaveDataMissingEvent = new();

    /// <summary>The copy is made.</summary>
    public SceneEvent OnSaveDataKeptEvent = new();
    LocalizationText _text_NumberLoad = null!;
    LocalizationText _text_NumberSave = null!;

    [NonSerialized] int _number;

    public void Init(object? data)
    {
        _number = (int)data!;
        _text_NumberLoad.Set($"{_number}", 0, false);
        _text_NumberSave.Set($"{_number}", 0, false);
    }

    public void SaveTo()
    {
        if (SaveSlots.Save(_number))
            OnSaveDataKeptEvent.Invoke();
    }

    public void LoadFrom()
    {
        if (SaveSlots.Load(_number) is not { } save)
        {
            OnSaveDataMissingEvent.Invoke();
            return;
        }
        PlayerData.ReinitSaveData(save);
        OnSaveDataLoadedEvent.Invoke();
    }
}
