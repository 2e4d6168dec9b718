using ENGINE;
using ENGINE.ANIMATION;

namespace GAME.PRESENTATION.CONTROL;

/// <summary>Tells the animator how fast its object really moves over the ground, whoever moves it.</summary>
public sealed class WalkAnimation : SceneComponent
{
    /// <summary>The animator's parameter, in units a second.</summary>
    string _parameter = "Speed";

    /// <summary>Seconds in which a change of speed shows.</summary>
    float _smoothing = 0.08f;

    [NonSerialized] Animator? _animator;
    [NonSerialized] Vector3 _position;
    [NonSerialized] float _speed;

    protected override void OnEnable()
    {
        _animator = Object.GetBelow<Animator>();
        (_position, _speed) = (Object.Position, 0);
    }

    protected override void OnLateUpdate()
    {
        if (Time.Delta <= 0)
            return;
        var way = (Object.Position - _position) with { Y = 0 };
        _position = Object.Position;
        _speed += (way.Length() / Time.Delta - _speed) * (1 - MathF.Exp(-Time.Delta / _smoothing));
        _animator?.SetFloat(_parameter, _speed);
    }
}
