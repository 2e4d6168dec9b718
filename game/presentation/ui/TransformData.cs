using ENGINE;

namespace GAME.PRESENTATION.UI;

/// <summary>The pose of an object, to be given back to it. A part of a canvas keeps to its anchors, wherever they have moved.</summary>
public struct TransformData
{
    public Vector3 scale;
    public Quaternion rotation;
    public Vector3 worldPosition;
    public Vector3 localPosition;
    Vector2 _anchoredPosition;

    public TransformData(SceneObject? transform) => UpdateData(transform);

    public void UpdateData(SceneObject? transform)
    {
        if (transform is null)
            return;
        (scale, rotation) = (transform.LocalScale, transform.Rotation);
        (worldPosition, localPosition) = (transform.Position, transform.LocalPosition);
        _anchoredPosition = transform.IsOnCanvas ? transform.Rect.AnchoredPosition : default;
    }

    public readonly void Reset(SceneObject? transform)
    {
        if (transform is null)
            return;
        (transform.LocalScale, transform.Rotation) = (scale, rotation);
        if (transform.IsOnCanvas)
        {
            transform.Rect.AnchoredPosition = _anchoredPosition;
            return;
        }
        transform.Position = worldPosition;
        transform.LocalPosition = localPosition;
    }
}
