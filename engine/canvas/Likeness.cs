using ENGINE.CONTENT;
using ENGINE.TWEENS;

namespace ENGINE.CANVAS;

/// <summary>Hears on a likeness that it is one, so that it can look different.</summary>
public interface ILikeness
{
    void OnLikeness();
}

/// <summary>
/// The picture of a part as it looked at one moment, over everything else: what the player carries. Nothing in it
/// lives, and the pointer goes through it.
/// </summary>
public sealed class Likeness : SceneComponent
{
    const float WayBack = 0.15f;

    [NonSerialized] Link<SceneObject> _original;

    public static Likeness Of(SceneObject part)
    {
        var copy = Copier.CopyParts([part])[0];
        Still(copy);
        copy.Enter(part.GetAbove<Canvas>()!.Root.Object);
        var canvas = copy.GetOrAdd<Canvas>();
        (canvas.SortingOrder, canvas.TakesKeys) = (int.MaxValue, false);
        var rect = copy.Rect;
        (rect.Anchor, rect.Pivot, rect.Margin, rect.OwnSize) = (Anchor.Center, new Vector2(0.5f), default, part.Rect.Size);
        (copy.Position, copy.LocalScale) = (new Vector3(Canvas.ScreenPointOf(part), 0), Vector3.One);
        var group = copy.GetOrAdd<CanvasGroup>();
        (group.Interactable, group.Alpha, group.BlocksPointer) = (false, 0.5f, false);
        var likeness = copy.Add<Likeness>();
        likeness._original = part;
        copy.Get<ILikeness>()?.OnLikeness();
        return likeness;
    }

    /// <summary>Flies back to what it shows, and is gone.</summary>
    public void Return()
    {
        var from = Canvas.ScreenPointOf(Object);
        _ = Tweens.Value(Object, static () => 0, Fly, 1, WayBack, ease: Ease.OUT, inRealTime: true);

        void Fly(float way)
        {
            if (_original.Value is not { IsActive: true } original || way >= 1)
                Object.Destroy();
            else
                Object.Position = new Vector3(Vector2.Lerp(from, Canvas.ScreenPointOf(original), way), 0);
        }
    }

    /// <summary>Leaves of a copy only what makes the picture.</summary>
    static void Still(SceneObject part)
    {
        part.ComponentList.RemoveAll(static component => component is not (Rect or Container or Clip or CanvasGroup or ILikeness or Graphic and not Control));
        foreach (var child in part.ChildList)
            Still(child);
    }
}
