using ENGINE;

namespace GAME.WINDOWS;

/// <summary>One level of a list: what it is called and like, and whether one gets there.</summary>
public sealed class LevelRow : SceneComponent
{
    public SceneEvent<LevelSO> OnInitEvent = new();
    public SceneEvent OnOpenEvent = new();
    public SceneEvent OnClosedEvent = new();
    LocalizationText _text_Name = null!;
    LocalizationText _text_Description = null!;

    public void Init(object? data)
    {
        if (data is not LevelSO levelSO)
            return;
        _text_Name.Set(0, levelSO.Title, false);
        _text_Description.Set(0, levelSO.ShortDescription, false);
        OnInitEvent.Invoke(levelSO);
        (Levels.Get(levelSO)?.state == LevelSO.LevelState.CLOSED ? OnClosedEvent : OnOpenEvent).Invoke();
    }
}
