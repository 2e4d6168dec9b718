/*
 * Looks up the current trouble among its lines on enabling and at each change, then shows that
 * line's text or hides the notice. A past trouble is forgotten after the reading time, which
 * raises the change again and so brings up whatever comes next.
 */
using ENGINE;
using ENGINE.CONTENT;

namespace GAME.CORE.SAVES;

/// <summary>Tells the player what is wrong with their saved game: as long as it lasts, or long enough to be read.</summary>
public sealed class SaveNotice : SceneComponent
{
    [Row("trouble", "text")]
    public sealed class Line
    {
        public SaveTrouble trouble;
        public LocalizationTextData text = new();
    }

    public SceneEvent<string> OnShowEvent = new();
    public SceneEvent OnHideEvent = new();
    List<Line> _lines = [];
    float _secondsToRead = 15;

    protected override void OnEnable()
    {
        SaveTroubles.OnChangeEvent += Show;
        Show();
    }

    protected override void OnDisable() => SaveTroubles.OnChangeEvent -= Show;

    void Show()
    {
        var trouble = SaveTroubles.Current;
        if (_lines.Find(line => line.trouble == trouble) is not { } told)
        {
            OnHideEvent.Invoke();
            return;
        }
        OnShowEvent.Invoke(told.text.Text);
        if (SaveTroubles.IsPast)
            _ = HideWhenRead(trouble);
    }

    async Work HideWhenRead(SaveTrouble trouble)
    {
        await WhileActive.RealSeconds(_secondsToRead);
        // Does nothing if another trouble has become current during the wait, so an old timer
        // can't remove a newer notice.
        SaveTroubles.Forget(trouble);
    }
}
