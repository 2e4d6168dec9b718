namespace ENGINE.DRAWING;

/// <summary>Shows a sprite in the world, upright in the object's own plane and seen from both sides.</summary>
public sealed class SpriteRenderer : FlatRenderer
{
    Sprite? _sprite;

    /// <summary>Turns the picture to the camera, wherever the object looks.</summary>
    bool _facesCamera;

    public Sprite? Sprite { get => _sprite; set => _sprite = value; }
    public bool FacesCamera { get => _facesCamera; set => _facesCamera = value; }

    public override Bounds Bounds
    {
        get
        {
            var (corner, size) = Frame;
            var middle = corner + size / 2;
            return _facesCamera
                ? new Bounds(Object.Position, new Vector3((Vector2.Abs(middle) + size / 2).Length()) * Object.WorldScale)
                : Bounds.Of(new Vector3(middle, 0), new Vector3(size / 2, 0), Object.World);
        }
    }

    /// <summary>The lower left corner and the size in the object's own frame.</summary>
    (Vector2 Corner, Vector2 Size) Frame
    {
        get
        {
            if (_sprite is null)
                return (Vector2.Zero, Vector2.Zero);
            var size = _sprite.Size / _sprite.pixelsPerUnit;
            return (-_sprite.pivot * size, size);
        }
    }

    internal override void Draw(Quads quads)
    {
        if (_sprite?.Texture is not { } texture)
            return;
        var (corner, size) = Frame;
        var (right, up) = quads.AxesOf(Object, _facesCamera);
        var (low, x, y) = (Object.Position + right * corner.X + up * corner.Y, right * size.X, up * size.Y);
        var (bottom, top) = texture.StartsBelow ? (0, 1) : (1, 0);
        quads.Add(texture.Id, low, low + x, low + x + y, low + y, new Vector2(0, bottom), new Vector2(1, top), Tint, new Paint(Glow: Shown.Values.X));
    }
}
