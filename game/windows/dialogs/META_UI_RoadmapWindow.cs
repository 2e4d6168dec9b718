using ENGINE;

namespace GAME.WINDOWS;

/// <summary>Shows a text asset, such as what the makers of the game plan next.</summary>
public sealed class META_UI_RoadmapWindow : SceneComponent
{
    TextSO _textSO = null!;
    LocalizationText _text = null!;

    public void Init() => _text.Set(0, _textSO.Text.Text, false);

    protected override void OnEnable()
    {
        Init();
        GameEventsSystem.Listen<EVENT_LocalizationUpdate>(WhileActive, _ => Init());
    }
}
