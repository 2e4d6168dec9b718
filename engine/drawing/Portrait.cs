using System.Runtime.CompilerServices;

namespace ENGINE.DRAWING;

/// <summary>Pictures of models for the interface, each drawn once: slightly from above, in a warm light, with nothing behind.</summary>
public static class Portrait
{
    const int Side = 256;

    /// <summary>The light that a model should give back at least, and how much longer a dark one is exposed for it at most.</summary>
    const float Bright = 0.3f, Longest = 8;

    /// <summary>By the model where that is seen whole, else by the sprite that shows a part of it.</summary>
    static readonly ConditionalWeakTable<object, Texture> _known = [];
    static readonly List<ModelPicture> _wanted = [];
    static readonly Texture _nothing = new(1, 1, new byte[4]);
    static readonly Vector3 _sunDirection = Vector3.Normalize(new Vector3(-0.2f, -0.75f, 0.75f));
    static readonly Atmosphere _air = new()
    {
        ambientAbove = new Color(0.72f, 0.72f, 0.78f), ambientBelow = new Color(0.5f, 0.44f, 0.42f), hazeStrength = 0,
    };

    /// <summary>The model's picture. It is empty until the next frame begins to be drawn.</summary>
    public static Texture Of(Sprite sprite, Model model) => sprite.height > 0
        ? _known.GetValue(sprite, _ => new ModelPicture(model, sprite.middle, sprite.height))
        : _known.GetValue(model, _ => new ModelPicture(model, default, 0));

    /// <summary>Has the picture ready by the time that this frame is drawn.</summary>
    internal static void Want(Sprite sprite, Model model)
    {
        if (Window.IsOpen)
            _ = Of(sprite, model).Id;
    }

    /// <summary>Pictures can't be drawn in the middle of another one, so those that were asked for wait for the next frame.</summary>
    internal static void PaintWanted()
    {
        foreach (var picture in _wanted)
            picture.Paint();
        _wanted.Clear();
    }

    /// <summary>How much light its colours give back, on the average of its surface.</summary>
    static float ShineOf(Mesh mesh)
    {
        var (shine, whole) = (0f, 0f);
        for (var i = 0; i < mesh.Indices.Length; i += 3)
        {
            var (a, b, c) = (mesh.Vertices[mesh.Indices[i]], mesh.Vertices[mesh.Indices[i + 1]], mesh.Vertices[mesh.Indices[i + 2]]);
            var area = Vector3.Cross(b.Position - a.Position, c.Position - a.Position).Length();
            var light = Atmosphere.Linear(Draw2D.Unpack(a.Color));
            (shine, whole) = (shine + area * (light.X + light.Y + light.Z) / 3, whole + area);
        }
        return whole > 0 ? shine / whole : 1;
    }

    sealed class ModelPicture : Texture
    {
        readonly Model _model;
        readonly Vector3 _middle;
        readonly float _height;
        RenderTexture? _picture;

        public ModelPicture(Model model, Vector3 middle, float height) => (_model, _middle, _height, Width, Height) = (model, middle, height, Side, Side);

        internal override bool StartsBelow => true;

        internal override uint Id
        {
            get
            {
                if (_picture is not null)
                    return _picture.Id;
                if (!_wanted.Contains(this))
                    _wanted.Add(this);
                return _nothing.Id;
            }
        }

        public override byte[] ReadPixels()
        {
            if (!Window.IsOpen)
                return new byte[Side * Side * 4];
            Paint();
            return _picture!.ReadPixels();
        }

        public override void Release()
        {
            _picture?.Release();
            _picture = null;
        }

        public void Paint()
        {
            if (_picture is not null)
                return;
            _picture = new RenderTexture(Side, Side);
            // A face is looked at from its own height.
            var eye = new SceneObject("portrait") { LocalRotation = _height > 0 ? Maths.Euler(6, 205, 0) : Maths.Euler(24, 215, 0) };
            // Seen from here, the model fills the picture.
            var toEye = Quaternion.Conjugate(eye.LocalRotation);
            var seen = Bounds.Around([.. _model.Mesh.Corners.ToArray().Select(corner => Vector3.Transform(corner, toEye))]);
            eye.LocalPosition = (_height > 0 ? _middle : Vector3.Transform(seen.Center, eye.LocalRotation)) - eye.Forward * (seen.Extents.Z + 1);
            var camera = new Camera
            {
                Target = _picture,
                HalfHeight = _height > 0 ? _height / 2 : Math.Max(0.01f, Math.Max(seen.Extents.X, seen.Extents.Y) * 1.12f),
                Near = 0.1f,
                Far = seen.Extents.Z * 2 + 2,
                Sky = false,
                Background = new Color(0.12f, 0.1f, 0.1f, 0),
            };
            eye.Attach(camera);
            _air.exposure = Math.Clamp(Bright / Math.Max(0.01f, ShineOf(_model.Mesh)), 1, Longest);
            Renderer.DrawAlone(_model.Mesh, camera, _picture, Vector3.Transform(_sunDirection, eye.Rotation), new Vector3(2.3f, 2f, 1.6f), _air);
            _picture.MakeSmallerCopies();
        }
    }
}
