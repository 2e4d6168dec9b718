using ENGINE;
using ENGINE.ANIMATION;

namespace GAME.PRESENTATION.WORLD;

/// <summary>Switches one parameter of its object's animator, and tells when the animation that follows begins and ends.</summary>
public sealed class AnimationBoolController : SceneComponent
{
    /// <summary>Longer than the animation itself, so that its last frame is seen.</summary>
    const float EndPause = 0.1f;

    public SceneEvent OnStartTrueAnimationEvent = new();
    public SceneEvent OnEndTrueAnimationEvent = new();
    public SceneEvent OnStartFalseAnimationEvent = new();
    public SceneEvent OnEndFalseAnimationEvent = new();
    string _paramName = "Visible";

    /// <summary>A state to begin with.</summary>
    string _animationName = "";

    [NonSerialized] Animator _animator = null!;
    [NonSerialized] int _animatorStateID;
    [NonSerialized] bool _value, isInit;

    public void Init()
    {
        if (isInit)
            return;
        isInit = true;
        _animator = Object.Get<Animator>() ?? throw new InvalidOperationException("There is no Animator beside it");
        _animatorStateID = Animator.Hash(_paramName);
        if (_animationName.Length > 0)
            _animator.Play(_animationName);
    }

    /// <summary>The callback comes with the end; nothing comes where the value was the same already.</summary>
    public void SetValue(bool value, Action? callbackAction)
    {
        if (Change(value))
            _ = Report(callbackAction);
    }

    public void SetValueNoNotification(bool value) => Change(value);
    public void InvokeTrue() => SetValue(true, null);
    public void InvokeFalse() => SetValue(false, null);

    protected override void OnCreate() => Init();

    bool Change(bool value)
    {
        Init();
        _value = value;
        if (_animator.GetBool(_animatorStateID) == value)
            return false;
        _animator.SetBool(_animatorStateID, value);
        return true;
    }

    /// <summary>Whoever changes their mind on the way hears of the newer value.</summary>
    async Work Report(Action? callbackAction)
    {
        await WhileActive.EndOfFrame();
        var length = _animator.CurrentState().Length;
        (_value ? OnStartTrueAnimationEvent : OnStartFalseAnimationEvent).Invoke();
        await WhileActive.Seconds(length + EndPause);
        callbackAction?.Invoke();
        (_value ? OnEndTrueAnimationEvent : OnEndFalseAnimationEvent).Invoke();
    }
}
