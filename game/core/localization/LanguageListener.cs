using ENGINE;

namespace GAME.CORE.LOCALIZATION;

/// <summary>Tells its object that another language was chosen, for what can't change its words.</summary>
public sealed class LanguageListener : SceneComponent
{
    public SceneEvent OnChangeEvent = new();

    protected override void OnEnable() => GameEventsSystem.Listen<EVENT_LocalizationUpdate>(WhileActive, _ => OnChangeEvent.Invoke());
}
