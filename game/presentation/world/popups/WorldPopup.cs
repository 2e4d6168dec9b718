using ENGINE;
using ENGINE.DRAWING;

namespace GAME.PRESENTATION.WORLD;

/// <summary>A text in the world. Its template animates it and disposes of it in the end.</summary>
public sealed class WorldPopup : Lent<WorldPopupSO, WorldPopup>
{
    /// <summary>The text is written: the animation may begin.</summary>
    public SceneEvent OnInitEvent = new();
    WorldText _worldText = null!;

    /// <summary>How far a newer one lifts those that hang there already, and how near they are.</summary>
    const float Line = 0.5f, Near = 0.9f;

    static readonly List<WorldPopup> _shown = [];

    public void Init(WorldPopupSO worldPopupSO, WorldPopupPoolManager pool, string text)
    {
        Leave(pool, worldPopupSO);
        _worldText.Text = text;
        foreach (var older in _shown)
            if (Vector3.DistanceSquared(older.Object.Position with { Y = 0 }, Object.Position with { Y = 0 }) < Near * Near)
                older.Object.Position += Line * Vector3.UnitY;
        _shown.Add(this);
        OnInitEvent.Invoke();
    }

    public void Dispose() => Return();

    protected override void OnReturn() => _shown.Remove(this);
    protected override void OnDestroy() => _shown.Remove(this);
}
