/*
 * Keeps one flat list of the parts on screen, which both drawing and the pointer read. Gather
 * empties it and has Visit walk down from each layer, handing transform, clip, alpha, light and
 * pointer blocking from parent to child; a parent is added before its children, so Draw paints
 * them over it. PointerEvent.MoveTo reads the same list backwards to find the topmost first. Visit
 * also animates controls and prepares sprites, so Gather is more than a query.
 */
using ENGINE.DRAWING;

namespace ENGINE.CANVAS;

/// <summary>
/// What the player sees of the interface, lowest first. The pointer and the keys of the next frame work on
/// exactly this, so that a click means what was on the screen.
/// </summary>
static class Picture
{
    const int LongList = 20;

    static readonly List<Shown> _shown = [];

    public static List<Shown> Parts => _shown;

    public static void Gather(List<Canvas> layers)
    {
        _shown.Clear();
        var all = new Area(Vector2.Zero, Window.Size);
        for (var i = 0; i < layers.Count; i++)
        {
            var part = layers[i].Object;
            var (alpha, blocks) = (1f, true);
            // The walk starts at the layer itself, so groups above it have to be blended in here
            // or their fading would be lost.
            for (var above = part.Parent; above is not null; above = above.Parent)
                Blend(above, ref alpha, ref blocks);
            Visit(part, part.Parent is { } parent ? Flat(parent.World) : Matrix3x2.Identity, new Surroundings(all, alpha, blocks));
        }
    }

    public static void Draw()
    {
        foreach (var shown in _shown)
        {
            // A part can be destroyed after it was gathered, so that is asked again here.
            if (shown.Part.IsGone || shown.Alpha <= 0)
                continue;
            (Draw2D.ToScreen, Draw2D.Clip) = (shown.ToScreen, (shown.Clip.Min, shown.Clip.Max));
            foreach (var component in shown.Part.ComponentList)
                if (component is Graphic { IsLive: true } graphic)
                    graphic.Draw(shown);
        }
    }

    /// <summary>What a part takes over from those above it.</summary>
    readonly record struct Surroundings(Area Clip, float Alpha, bool Blocks, float Light = 0);

    static void Visit(SceneObject part, in Matrix3x2 parentToScreen, Surroundings around)
    {
        var (clip, alpha, blocks, light) = around;
        var rect = part.Rect;
        var toScreen = Local(part) * parentToScreen;
        var area = Area.Of(rect.Corner, rect.Laid, toScreen);
        var isOutside = area.Cut(clip).IsEmpty;
        // A container keeps its parts inside, so the whole branch can go; below other parts
        // something may still reach into view.
        if (isOutside && rect.IsArranged)
            return;
        var (isSeen, clips) = (false, false);
        foreach (var component in part.ComponentList)
        {
            if (!component.IsLive)
                continue;
            switch (component)
            {
                case Control control:
                    control.Animate();
                    alpha *= control.Alpha;
                    light += control.Light;
                    isSeen = true;
                    break;
                case ScrollArea:
                    isSeen = clips = true;
                    break;
                case Clip:
                    clips = true;
                    break;
                // Leaves before the part is added, so the pin and all below it stay out of the
                // picture.
                case WorldPin { IsInSight: false }:
                    return;
                case CanvasGroup group:
                    alpha *= group.Alpha;
                    blocks &= group.BlocksPointer;
                    break;
                case Image image when !isOutside:
                    image.Sprite?.Prepare();
                    isSeen = true;
                    break;
                // Text may reach past its rectangle, so the test is repeated with Beyond added on
                // both sides.
                case Label label when isOutside:
                    isOutside = Area.Of(rect.Corner - label.Beyond, rect.Laid + 2 * label.Beyond, toScreen).Cut(clip).IsEmpty;
                    isSeen = true;
                    break;
                case Graphic or IPointerTarget:
                    isSeen = true;
                    break;
            }
        }
        if (isOutside && clips)
            return;
        if (isSeen && !isOutside)
            _shown.Add(new Shown(part, toScreen, clip, alpha, light, blocks));
        // The part keeps the outer clip, only its children are cut to its area. Light goes down
        // until a part with an Image has taken it.
        around = new Surroundings(clips ? clip.Cut(area) : clip, alpha, blocks, part.Get<Image>() is null ? light : 0);
        var seen = part.ChildList.Count >= LongList ? Seen(around.Clip, toScreen) : null;
        // A child that is a live layer is left out here and shows only through Gather's own list.
        foreach (var child in part.ChildList)
            if (child.ActiveSelf && !IsOut(child, seen) && child.Get<Canvas>() is not { IsLive: true, IsLayer: true })
                Visit(child, toScreen, around);
    }

    /// <summary>The visible part of a long list, in the list's own frame: its rows are passed over quickly.</summary>
    static Area? Seen(Area clip, in Matrix3x2 toScreen) =>
        Matrix3x2.Invert(toScreen, out var toPart) ? Area.Of(clip.Min, clip.Max - clip.Min, toPart) : null;

    /// <summary>
    /// Tests a square around the pivot with the row's diagonal as reach, which covers any turn: 300
    /// by 40 at scale 1 reaches about 303 each way. False only means that Visit tests exactly.
    /// </summary>
    static bool IsOut(SceneObject child, Area? seen)
    {
        if (seen is not { } area || child.KnownRect is not { IsArranged: true } rect)
            return false;
        var reach = rect.Laid.Length() * Math.Max(child.LocalScale.X, child.LocalScale.Y);
        var place = new Vector2(child.LocalPosition.X, child.LocalPosition.Y);
        return new Area(place - new Vector2(reach), place + new Vector2(reach)).Cut(area).IsEmpty;
    }

    static void Blend(SceneObject part, ref float alpha, ref bool blocks)
    {
        foreach (var component in part.ComponentList)
            if (component is CanvasGroup { IsLive: true } group)
                (alpha, blocks) = (alpha * group.Alpha, blocks && group.BlocksPointer);
    }

    static Matrix3x2 Local(SceneObject part)
    {
        var (place, scale, turn) = (part.LocalPosition, part.LocalScale, part.LocalRotation);
        if (turn == Quaternion.Identity)
            return new Matrix3x2(scale.X, 0, 0, scale.Y, place.X, place.Y);
        // Scale, turn, then move; flattening drops depth, so a turn of 60 degrees about Y halves
        // the width.
        return Flat(Matrix4x4.CreateScale(scale) * Matrix4x4.CreateFromQuaternion(turn)) * Matrix3x2.CreateTranslation(place.X, place.Y);
    }

    static Matrix3x2 Flat(in Matrix4x4 m) => new(m.M11, m.M12, m.M21, m.M22, m.M41, m.M42);
}
