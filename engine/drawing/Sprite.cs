using ENGINE.CONTENT;

namespace ENGINE.DRAWING;

/// <summary>A picture, or a region of one, as the world and the interface show it.</summary>
public sealed class Sprite : Asset
{
    /// <summary>Whose portrait the sprite is.</summary>
    public Model? model;

    /// <summary>A letter or digit that it shows, white and bold; a blank is a place where nothing stands.</summary>
    public string sign = "";

    /// <summary>For a face: the middle of what the portrait shows, and how much from its lower edge to the upper. At 0 it shows everything.</summary>
    public Vector3 middle;
    public float height;

    /// <summary>Left, bottom, right and top edges, in pixels, that keep their width when the sprite is stretched.</summary>
    public Vector4 border;

    /// <summary>The point, 0 to 1 from the lower left, that stands on the object's place.</summary>
    public Vector2 pivot = new(0.5f);
    public float pixelsPerUnit = 100;

    [NonSerialized] Texture? _texture;

    public Sprite()
    {
    }

    /// <summary>The whole of a picture made while the game runs, with its pivot at the lower left.</summary>
    public Sprite(Texture texture) => (_texture, pivot) = (texture, Vector2.Zero);

    public Texture? Texture => model is not null ? Portrait.Of(this, model) : _texture ??= sign.Length > 0 ? Fonts.Bold.Picture(sign[0]) : null;

    /// <summary>Called for whatever is about to be seen, so that it is no empty place at first.</summary>
    internal void Prepare()
    {
        if (_texture is null && model is not null)
            Portrait.Want(this, model);
    }

    /// <summary>In pixels.</summary>
    public Vector2 Size => Texture?.Size ?? Vector2.One;
}
