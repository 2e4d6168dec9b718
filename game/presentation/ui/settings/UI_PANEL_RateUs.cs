/*
 * Opens the address it was given when ShowURL is called; an empty one only leaves a line in the
 * log.
 */
using ENGINE;

namespace GAME.PRESENTATION.UI;

/// <summary>Opens the game's page in the store.</summary>
public sealed class UI_PANEL_RateUs : SceneComponent
{
    string _marketURL = "";

    public void ShowURL()
    {
        if (_marketURL.Length > 0)
            App.OpenAddress(_marketURL);
        else
            GameLog.Log("UI_PANEL_RateUs: no address is set", this);
    }
}
