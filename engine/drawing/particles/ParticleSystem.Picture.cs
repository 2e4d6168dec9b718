/*
 * Shows the living particles as they stand after the latest Step. Collect adds one copy of the
 * mesh for each when a model is set; otherwise it leaves the work to Draw, which lays out flat
 * pictures or dots. Both take size and colour from the share of its life a particle has behind it,
 * and PlaceOf brings local places into the world.
 */
namespace ENGINE.DRAWING;

public sealed partial class ParticleSystem
{
    public override Bounds Bounds =>
        _count == 0 ? new Bounds(Object.Position, Vector3.Zero)
        : _local ? Bounds.Of(_area.Center, _area.Extents, Object.World)
        : _area;

    internal override void Collect(Picture picture)
    {
        if (_count == 0)
            return;
        if (_model is null)
        {
            Draw(picture.Quads);
            return;
        }
        var (mesh, material, tint, scale) = (_model.Mesh, Shown, Tint, Scale);
        for (var i = 0; i < _count; i++)
        {
            ref readonly var particle = ref _particles[i];
            var t = particle.Age / particle.Life;
            // The angle turns the body about two axes at different speeds, and Phase makes bodies
            // of equal angle differ. The translation is set last, so neither turning nor scaling
            // shifts it.
            var place = Matrix4x4.CreateScale(particle.Size * scale * _sizeOverLife.Evaluate(t))
                * Matrix4x4.CreateFromYawPitchRoll(particle.Angle, particle.Angle * 0.7f + particle.Phase, 0);
            place.Translation = PlaceOf(particle);
            picture.Add(mesh, place, ColorAt(t, tint), material, castsShadow: false);
        }
    }

    internal override void Draw(Quads quads)
    {
        var texture = _sprite?.Texture;
        var (id, isUpright) = (texture?.Id ?? Letters.Texture, texture is { StartsBelow: false });
        var (from, to) = (new Vector2(0, isUpright ? 1 : 0), new Vector2(1, isUpright ? 0 : 1));
        var (paint, tint, scale) = (new Paint(texture is null ? Look.DOT : Look.PICTURE, _adds, Shown.Values.X), Tint, Scale);
        for (var i = 0; i < _count; i++)
        {
            ref readonly var particle = ref _particles[i];
            var t = particle.Age / particle.Life;
            var half = particle.Size * scale * _sizeOverLife.Evaluate(t) / 2;
            var (place, color) = (PlaceOf(particle), ColorAt(t, tint));
            // The way flown in _stretch seconds: a speed of 5 with a stretch of 0.1 gives 0.5 at
            // scale 1.
            var trail = (_local ? Vector3.Transform(particle.Speed, Object.Rotation) : particle.Speed + _wind) * (_stretch * scale);
            // Below a length of 0.001 there is no dependable direction to stretch along, so the
            // picture just faces the camera and uses its angle.
            if (trail.LengthSquared() > 1e-6f)
            {
                var towards = place - quads.Camera.Object.Position;
                // At right angles to both the trail and the line of sight, so that the strip turns
                // its broad side to the camera.
                var aside = Maths.Normalize(Vector3.Cross(trail, towards)) * half;
                // Half a size is added at either end: a trail of 0.5 and a size of 0.2 make a
                // strip 0.7 long.
                var along = trail / 2 + Maths.Normalize(trail) * half;
                quads.Add(id, place - aside - along, place + aside - along, place + aside + along, place - aside + along, from, to, color, paint);
            }
            else
                quads.AddFacing(id, place, new Vector2(half), particle.Angle, from, to, color, paint);
        }
    }

    Vector3 PlaceOf(in Particle particle) => _local ? Object.ToWorld(particle.Place) : particle.Place;

    Color ColorAt(float t, Color tint)
    {
        // Step removes a particle once its age reaches its life, so t stays below 1 here and the
        // end colour is approached but not quite reached.
        var color = _endColor.A > 0 ? Color.Blend(tint, _endColor, t) : tint;
        return color.Faded(Math.Clamp(_alphaOverLife.Evaluate(t), 0, 1));
    }
}
