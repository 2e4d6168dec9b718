using ENGINE;

namespace GAME.UTILS.ASYNC;

/// <summary>Raises events one after the other, each with a beginning, a length and an end.</summary>
public sealed class SequancerSceneEvent : SceneComponent
{
    /// <summary>A step: its events and the seconds between them.</summary>
    public sealed class SceneEventSequance
    {
        public SceneEvent OnBeginEvent = new();
        public SceneEvent OnEndEvent = new();
        public float duration = 1;
    }

    List<SceneEventSequance> _sequances = [];

    [NonSerialized] Lifetime _run = Lifetime.Over;

    /// <summary>Begins with the first step, wherever a running sequence stands.</summary>
    public void Invoke()
    {
        _run.End();
        _run = WhileActive.Child();
        _ = Run(_run);
    }

    async Work Run(Lifetime run)
    {
        foreach (var step in _sequances)
        {
            if (run.IsOver)
                return;
            step.OnBeginEvent.Invoke();
            await run.Seconds(step.duration);
            step.OnEndEvent.Invoke();
        }
    }
}
