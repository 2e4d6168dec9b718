using ENGINE;
using ENGINE.DRAWING;

namespace GAME.CORE.SETTINGS;

/// <summary>Stands between the saved settings and what the renderer does.</summary>
public static class GameGraphicSettings
{
    public static float GetRenderScale() => Renderer.PictureScale;
    public static void SetRenderScale(float value) => Renderer.PictureScale = FitRenderScale(value);

    /// <summary>What becomes of a scale that somebody asks for.</summary>
    public static float FitRenderScale(float value) => Utils.Round(Math.Clamp(value, 0.1f, 2), 1);

    public static bool GetShadows() => Renderer.Shadows;
    public static void EnableShadow() => Renderer.Shadows = true;
    public static void DisableShadow() => Renderer.Shadows = false;

    public static void SaveSettings()
    {
        PlayerData.Settings.renderScale = GetRenderScale();
        PlayerData.Settings.shadows = GetShadows();
        PlayerData.Settings.OnChange();
    }

    public static void LoadSettings()
    {
        SetRenderScale(PlayerData.Settings.renderScale);
        Renderer.Shadows = PlayerData.Settings.shadows;
    }

    public static bool GetBoolParameter(string name) => PlayerData.Settings.GetValue<bool>(name);
    public static void SetBoolParameter(string name, bool value) => PlayerData.Settings.SetValue(name, value);
}

/// <summary>Lets the scene apply and keep the graphics settings.</summary>
public sealed class GraphicsManager : SceneComponent
{
    float _renderScale = 1;

    /// <summary>Brings a picture scale that is out of the ordinary back to the component's own.</summary>
    public void Invoke()
    {
        if (GameGraphicSettings.GetRenderScale() is < 0.5f or > 1)
            GameGraphicSettings.SetRenderScale(_renderScale);
    }

    public void SaveSettings() => GameGraphicSettings.SaveSettings();
    public void LoadSettings() => GameGraphicSettings.LoadSettings();
}
