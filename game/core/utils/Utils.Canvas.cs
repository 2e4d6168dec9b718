using ENGINE;
using ENGINE.CANVAS;
using ENGINE.DRAWING;

namespace GAME.UTILS;

public static partial class Utils
{
    /// <summary>Where a place in the world lies, as the camera sees it, in a part's own frame; (0, 0) if it is behind the camera.</summary>
    public static Vector2 WorldToUI(SceneObject parentRect, Camera camera, Vector3 worldPosition) =>
        camera.TryToScreen(worldPosition, out var place) && Canvas.TryToLocal(parentRect, place, out var point) ? point : Vector2.Zero;

    /// <summary>Moves a part of the interface onto another one, as far as it stays inside the canvas.</summary>
    public static void SetRelativeUIPosition(Rect canvasRect, SceneObject sourceObject, SceneObject recieverObject)
    {
        var (canvas, rect) = (canvasRect.Object, recieverObject.Rect);
        var place = canvas.ToLocal(sourceObject.Position);
        var middle = new Vector2(place.X, place.Y) + (new Vector2(0.5f) - rect.Pivot) * rect.Size;
        var room = Vector2.Max(Vector2.Zero, canvasRect.Size - rect.Size) / 2;
        var shift = Vector2.Clamp(middle, -room, room) - middle;
        recieverObject.Position = canvas.ToWorld(place + new Vector3(shift, 0));
    }

    public static Vector2 GetRelativeUIPosition(Rect canvasRect, SceneObject sourceObject, SceneObject recieverObject) =>
        new(sourceObject.Position.X, sourceObject.Position.Y);
}
