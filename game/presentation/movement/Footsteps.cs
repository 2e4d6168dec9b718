using ENGINE;
using ENGINE.ANIMATION;
using ENGINE.SOUND;

namespace GAME.PRESENTATION.MOVEMENT;

/// <summary>Makes a step heard whenever a clip sets a foot down, never the same one twice in a row.</summary>
public sealed class Footsteps : SceneComponent, IClipListener
{
    public SceneEvent OnStepEvent = new();
    List<Sound> _steps = [];

    [NonSerialized] int _last = -1;

    public void OnSound(int index)
    {
        OnStepEvent.Invoke();
        if (_steps.Count == 0)
            return;
        _last = (_last + GameRandom.GetInt(1, Math.Max(2, _steps.Count))) % _steps.Count;
        Object.Get<AudioSource>()?.PlayOnce(_steps[_last]);
    }

    public void OnAction(int index) { }
    public void OnVFX(int index) { }
}
