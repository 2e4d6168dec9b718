namespace ENGINE.CAMERAS;

/// <summary>A point that comes after another one without ever swinging past it, the same at every frame rate.</summary>
struct Spring
{
    Vector3 _velocity;
    bool _isSet;

    public Vector3 Value { get; private set; }

    /// <summary>The time is about how far it lags behind, in seconds.</summary>
    public Vector3 Follow(Vector3 target, float time, float delta)
    {
        if (!_isSet || time <= 0)
        {
            (Value, _velocity, _isSet) = (target, Vector3.Zero, true);
            return target;
        }
        var pull = 2 / time;
        var fading = MathF.Exp(-pull * delta);
        var distance = Value - target;
        var step = (_velocity + pull * distance) * delta;
        _velocity = (_velocity - pull * step) * fading;
        return Value = target + (distance + step) * fading;
    }
}
