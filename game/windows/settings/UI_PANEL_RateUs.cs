using GAME.PRESENTATION.COMPONENTS;

namespace GAME.WINDOWS;

/// <summary>Opens the game's page in the store.</summary>
public sealed class UI_PANEL_RateUs : WebReference
{
    string _marketURL = "";

    protected override string Address => _marketURL;

    public void ShowURL() => Open();
}
