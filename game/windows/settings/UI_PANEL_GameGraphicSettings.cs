/*
 * Steps through a list of render scales and remembers the present place in _currentIndex. A button
 * moves the index, SetGraphicSettings applies and saves that step, and UpdateInfo tells its name.
 * OnEnable finds the place again from the scale in use.
 */
using ENGINE;

namespace GAME.WINDOWS;

/// <summary>Chooses how fine the picture of the world is, in steps.</summary>
public sealed class UI_PANEL_GameGraphicSettings : SceneComponent
{
    public sealed class GraphicStruct
    {
        /// <summary>Its place in the list.</summary>
        public int ID;
        public float value = 1;
        public LocalizationTextData name = new();
    }

    /// <summary>The name of the present step.</summary>
    public SceneEvent<string> OnChangeEvent = new();

    /// <summary>From the coarsest to the finest.</summary>
    List<GraphicStruct> _graphicsSettings = [];

    [NonSerialized] int _currentIndex = -1;

    public float GetGraphicSettings() => GameGraphicSettings.GetRenderScale();
    public GraphicStruct? Get(float value) => _graphicsSettings.Find(step => step.value == value);
    /// <summary>
    /// The index is looked up here as an ID, so the IDs must run 0, 1, 2 in list order.
    /// </summary>
    public GraphicStruct? Get(int ID) => _graphicsSettings.Find(step => step.ID == ID);

    public void UpdateInfo()
    {
        if (Get(_currentIndex) is { } step)
            OnChangeEvent.Invoke(step.name.Text);
    }

    public void OnLowerButtonClick()
    {
        _currentIndex = Math.Max(0, _currentIndex - 1);
        SetGraphicSettings();
    }

    public void OnHighterButtonClick()
    {
        // With three steps this stops at 2. From -1 both buttons lead to 0.
        _currentIndex = Math.Min(_currentIndex + 1, _graphicsSettings.Count - 1);
        SetGraphicSettings();
    }

    public void SetGraphicSettings()
    {
        if (Get(_currentIndex) is not { } step)
            return;
        GameGraphicSettings.SetRenderScale(step.value);
        GameGraphicSettings.SaveSettings();
        UpdateInfo();
    }

    protected override void OnEnable()
    {
        // Steps are fitted before the exact comparison with the scale in use. Without a match the
        // index is -1.
        _currentIndex = _graphicsSettings.FindIndex(step => GameGraphicSettings.FitRenderScale(step.value) == GetGraphicSettings());
        UpdateInfo();
        GameEventsSystem.Listen<EVENT_LocalizationUpdate>(WhileActive, _ => UpdateInfo());
    }
}
