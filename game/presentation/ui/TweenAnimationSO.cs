using ENGINE;
using ENGINE.CANVAS;
using ENGINE.CONTENT;
using ENGINE.TWEENS;

namespace GAME.PRESENTATION.UI;

/// <summary>What a step does to its object. The work ends when the object has got there, or was stopped.</summary>
[Family("TweenAnimationSO_")]
public abstract class TweenAnimationSO
{
    public abstract Work Invoke(SceneObject? transform);
}

/// <summary>Base of the steps that change something over time.</summary>
public abstract class TweenAnimationSO_Eased : TweenAnimationSO
{
    protected Ease _ease;
    protected float _duration = 1;

    /// <summary>Seconds before it begins.</summary>
    protected float _delay;
    protected int _loops = 1;
}

/// <summary>Moves a part of a canvas.</summary>
public sealed class TweenAnimationSO_AnchorMove : TweenAnimationSO_Eased
{
    public enum PositionType { TO_POSITION, FROM_POSITION }

    /// <summary>To the position itself, or by so much from where the part is.</summary>
    PositionType _positionType;
    Vector3 _position = Vector3.One;

    public override Work Invoke(SceneObject? transform)
    {
        if (transform is null)
            return Work.Done;
        var target = new Vector2(_position.X, _position.Y);
        if (_positionType == PositionType.FROM_POSITION)
            target += transform.Rect.AnchoredPosition;
        return transform.Rect.MoveTo(target, _duration, _delay, _loops, _ease);
    }
}

/// <summary>Lets time pass.</summary>
public sealed class TweenAnimationSO_Delay : TweenAnimationSO
{
    public enum DelayType { SECONDS, FRAME }

    DelayType _delayType;

    /// <summary>Milliseconds or frames.</summary>
    int _delay = 1000;

    public override Work Invoke(SceneObject? transform) => transform is null ? Work.Done : Pass();

    async Work Pass()
    {
        if (_delayType == DelayType.SECONDS)
            await Scenes.Life.Milliseconds(_delay);
        else if (_delay > 0)
            await Scenes.Life.Frames(_delay);
    }
}

/// <summary>Fades everything below a canvas group.</summary>
public sealed class TweenAnimationSO_FadeCanvasGroup : TweenAnimationSO_Eased
{
    float _fade = 1;

    public override Work Invoke(SceneObject? transform) =>
        transform?.Get<CanvasGroup>()?.FadeTo(_fade, _duration, _delay, _loops, _ease) ?? Work.Done;
}

/// <summary>Grows or shrinks the object.</summary>
public sealed class TweenAnimationSO_Scale : TweenAnimationSO_Eased
{
    Vector3 _endScale = Vector3.One;

    public override Work Invoke(SceneObject? transform) =>
        transform is null ? Work.Done : Tweens.Scale(transform, _endScale, _duration, _delay, _loops, _ease);
}
