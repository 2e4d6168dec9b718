using ENGINE;
using ENGINE.ANIMATION;
using ENGINE.CONTENT;

namespace GAME.RPG.UNIT.CONTROL;

/// <summary>The one way to a body's animator, and back: the clips tell here when a blow lands, a foot falls, dust flies.</summary>
public sealed class AnimationController : SceneComponent, IClipListener, ICallChecked
{
    const int Layers = 8;

    static readonly int _animatorSpeedParamHash = Animator.Hash(Animator.AnimationSpeed);
    static readonly int _animatorAttackSpeedParamHash = Animator.Hash(Animator.AttackSpeed);

    public SceneEvent OnStartEvent = new();
    public SceneEvent<int> OnWorldActionEvent = new();
    public SceneEvent<int> OnWorldSoundEvent = new();
    public SceneEvent<int> OnWorldVFXEvent = new();
    public event Action<int>? OnActionEvent;
    public event Action<int>? OnSoundEvent;
    public event Action<int>? OnVFXEvent;

    [NonSerialized] Animator _animator = null!;

    public Animator Animator => _animator;

    public float AnimationSpeed
    {
        get => _animator.GetFloat(_animatorSpeedParamHash);
        set => _animator.SetFloat(_animatorSpeedParamHash, value);
    }

    public float AttackSpeed
    {
        get => _animator.GetFloat(_animatorAttackSpeedParamHash);
        set => _animator.SetFloat(_animatorAttackSpeedParamHash, value);
    }

    public void SetAnimation(string name) => _animator.Play(name);
    public void SetAnimation(int hash) => _animator.Play(hash);

    /// <summary>The duration is a share of the state's length.</summary>
    public void SetAnimationCrossFade(string name, float duration) => _animator.CrossFade(name, duration);
    public void SetAnimationCrossFade(int hash, float duration) => _animator.CrossFade(hash, duration);

    /// <summary>Plays a state and calls back when the clip of the same name would be over.</summary>
    public void PlayAnimation(string clipName, Action? callback) => _ = Play(clipName, callback);

    public void PlayAnimation(string clipName) => PlayAnimation(clipName, null);

    public void ResetAnimator()
    {
        _animator.Reset();
        _animator.Play(Animator.Empty);
    }

    public void RootMotion(bool value) => _animator.RootMotion = value;
    public void EnableAnimator() => _animator.Enabled = true;
    public void DisableAnimator() => _animator.Enabled = false;

    /// <summary>Other clips for the same states.</summary>
    public void AssignAnimationController(AnimatorController controller) => _animator.Controller = controller;

    public void SetFloatParam(string name, float value) => _animator.SetFloat(name, value);
    public void SetFloatParam(int hash, float value) => _animator.SetFloat(hash, value);
    public void SetIntParam(string name, int value) => _animator.SetInt(name, value);
    public void SetIntParam(int hash, int value) => _animator.SetInt(hash, value);
    public void SetBoolParam(string name, bool value) => _animator.SetBool(name, value);
    public void SetBoolParam(int hash, bool value) => _animator.SetBool(hash, value);
    public void SetTrigerParam(string name) => _animator.SetTrigger(name);
    public void SetTrigerParam(int hash) => _animator.SetTrigger(hash);

    /// <summary>A clip by its own name, or else by that of a state which plays it.</summary>
    public Clip? GetAnimationClip(string clipName) => _animator.Controller?.FindClip(clipName);
    public float GetAnimationClipLenght(string clipName) => GetAnimationClip(clipName)?.Length ?? 0;
    public List<Clip>? GetAnimationClips() => _animator.Controller?.Clips.ToList();

    /// <summary>The state, if it plays on any layer.</summary>
    public StateInfo? FindPlaying(int hash)
    {
        for (var layer = 0; layer < Layers; layer++)
            if (_animator.CurrentState(layer) is { Length: > 0 } state && state.Hash == hash)
                return state;
        return null;
    }

    public StateInfo GetCurrentAnimationClipInfo(int layer) => _animator.CurrentState(layer);

    public void OnAction(int index)
    {
        OnActionEvent?.Invoke(index);
        OnWorldActionEvent.Invoke(index);
    }

    public void OnSound(int index)
    {
        OnSoundEvent?.Invoke(index);
        OnWorldSoundEvent.Invoke(index);
    }

    public void OnVFX(int index)
    {
        OnVFXEvent?.Invoke(index);
        OnWorldVFXEvent.Invoke(index);
    }

    void ICallChecked.CheckCall(string operation, object? constant, Problems problems)
    {
        var asked = operation switch
        {
            nameof(PlayAnimation) or nameof(SetAnimation) => nameof(Animator.Play),
            nameof(SetTrigerParam) => nameof(Animator.SetTrigger),
            _ => operation,
        };
        (Object.Get<Animator>() as ICallChecked)?.CheckCall(asked, constant, problems);
    }

    protected override void OnCreate() => _animator = Object.Get<Animator>()!;
    protected override void OnStart() => OnStartEvent.Invoke();

    async Work Play(string clipName, Action? callback)
    {
        if (GetAnimationClip(clipName) is null)
            GameLog.LogError($"ANIMATION CONTROLLER: Animation clip {clipName} is not in animator seqancer!", this);
        _animator.Play(clipName);
        await WhileActive.Seconds(GetAnimationClipLenght(clipName));
        callback?.Invoke();
    }
}
