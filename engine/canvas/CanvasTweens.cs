using ENGINE.TWEENS;

namespace ENGINE.CANVAS;

/// <summary>Changes of canvas parts that run by themselves, like those of <see cref="Tweens"/>.</summary>
public static class CanvasTweens
{
    /// <summary>Moves a part to an anchored position.</summary>
    public static Work MoveTo(this Rect rect, Vector2 to, float duration, float delay = 0, int loops = 1, Ease ease = Ease.LINEAR)
    {
        var from = Vector2.Zero;
        return Tweens.Value(rect.Object, Begin, t => rect.AnchoredPosition = from + (to - from) * t, 1, duration, delay, loops, ease);

        float Begin()
        {
            from = rect.AnchoredPosition;
            return 0;
        }
    }

    public static Work FadeTo(this CanvasGroup group, float alpha, float duration, float delay = 0, int loops = 1, Ease ease = Ease.LINEAR) =>
        Tweens.Value(group.Object, () => group.Alpha, value => group.Alpha = value, alpha, duration, delay, loops, ease);
}
