using ENGINE;
using ENGINE.DRAWING;

namespace GAME.PRESENTATION.WORLD;

/// <summary>A text in the world. Its template animates it and disposes of it in the end.</summary>
public sealed class WorldPopup : Lent<WorldPopupSO, WorldPopup>
{
    /// <summary>The text is written: the animation may begin.</summary>
    public SceneEvent OnInitEvent = new();
    WorldText _worldText = null!;

    public void Init(WorldPopupSO worldPopupSO, WorldPopupPoolManager pool, string text)
    {
        Leave(pool, worldPopupSO);
        _worldText.Text = text;
        OnInitEvent.Invoke();
    }

    public void Dispose() => Return();
}
