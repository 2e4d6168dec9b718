using ENGINE;
using ENGINE.ANIMATION;
using ENGINE.CONTENT;

namespace GAME.PRESENTATION.MOVEMENT;

/// <summary>Tells the animator how fast its object really moves over the ground, whoever moves it.</summary>
public sealed class WalkAnimation : SceneComponent, IChecked
{
    /// <summary>The animator's parameter, in units a second.</summary>
    string _parameter = "Speed";

    /// <summary>The one for how fast it rises, below 0 how fast it falls; none if the animator doesn't care.</summary>
    string _riseParameter = "";

    /// <summary>Seconds in which a change of speed shows.</summary>
    float _smoothing = 0.08f;

    [NonSerialized] Animator? _animator;
    [NonSerialized] Vector3 _position;
    [NonSerialized] float _speed, _rise;

    void IChecked.Check(Problems problems)
    {
        foreach (var name in new[] { _parameter, _riseParameter })
            if (name.Length > 0 && Object.GetBelow<Animator>(alsoInactive: true) is ICallChecked animator)
                animator.CheckCall(nameof(Animator.SetFloat), name, problems);
    }

    protected override void OnEnable()
    {
        _animator = Object.GetBelow<Animator>();
        (_position, _speed, _rise) = (Object.Position, 0, 0);
    }

    protected override void OnLateUpdate()
    {
        if (Time.Delta <= 0)
            return;
        var way = Object.Position - _position;
        _position = Object.Position;
        var share = 1 - MathF.Exp(-Time.Delta / _smoothing);
        _speed += ((way with { Y = 0 }).Length() / Time.Delta - _speed) * share;
        _rise += (way.Y / Time.Delta - _rise) * share;
        _animator?.SetFloat(_parameter, _speed);
        if (_riseParameter.Length > 0)
            _animator?.SetFloat(_riseParameter, _rise);
    }
}
