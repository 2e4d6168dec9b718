using System.Runtime.CompilerServices;

namespace ENGINE.DRAWING;

/// <summary>Pictures of models for the interface, each drawn once: slightly from above, in a warm light, with nothing behind.</summary>
public static class Portrait
{
    const int Side = 256;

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
        : _known.GetValue(model, _ => new ModelPicture(model, model.Mesh.Bounds.Center, 0));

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
            var bounds = _model.Mesh.Bounds;
            // Seen from here, the box around the model fills the picture.
            var seen = Bounds.Of(bounds.Center, bounds.Extents, Matrix4x4.CreateFromQuaternion(Quaternion.Conjugate(eye.LocalRotation)));
            eye.LocalPosition = _middle - eye.Forward * (seen.Extents.Z + 1);
            var camera = new Camera
            {
                Target = _picture,
                HalfHeight = _height > 0 ? _height / 2 : Math.Max(0.01f, Math.Max(seen.Extents.X, seen.Extents.Y) * 1.02f),
                Near = 0.1f,
                Far = seen.Extents.Z * 2 + 2,
                Sky = false,
                Background = new Color(0.12f, 0.1f, 0.1f, 0),
            };
            eye.Attach(camera);
            Renderer.DrawAlone(_model.Mesh, camera, _picture, Vector3.Transform(_sunDirection, eye.Rotation), new Vector3(2.3f, 2f, 1.6f), _air);
            _picture.MakeSmallerCopies();
        }
    }
}
