using ENGINE;
using ENGINE.ANIMATION;
using ENGINE.CONTENT;

namespace GAME.PRESENTATION.COMPONENTS;

/// <summary>Plays an animation and says when its time is over.</summary>
public sealed class AnimationPlayer : SceneComponent, IChecked
{
    public SceneEvent OnAnimationEnd = new();

    /// <summary>By itself, the one on this object.</summary>
    Animator? _animator;

    /// <summary>Of the clip and of the state that plays it.</summary>
    string _animationClipName = "";

    public void Play() => Play(_animationClipName);
    public void Play(string animationName) => _ = PlayAnimation(animationName);

    public async Work PlayAnimation(string clipName)
    {
        var clip = GetAnimationClip(clipName);
        if (clip is null)
            GameLog.LogError($"animation clip {clipName} is fail to get clip time!", this);
        _animator?.Play(clipName);
        await WhileExists.Milliseconds(Maths.ToInt((clip?.length ?? 0) * 1000));
        OnAnimationEnd.Invoke();
    }

    public Clip? GetAnimationClip(string clipName) => _animator?.Controller?.FindClip(clipName);

    void IChecked.Check(Problems problems)
    {
        if (_animationClipName.Length > 0 && (_animator ?? Object.Get<Animator>()) is ICallChecked animator)
            animator.CheckCall(nameof(Animator.Play), _animationClipName, problems);
    }

    protected override void OnCreate() => _animator ??= Object.Get<Animator>();
}
