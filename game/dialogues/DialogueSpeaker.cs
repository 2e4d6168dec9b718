using ENGINE;

namespace GAME.DIALOGUES;

/// <summary>Somebody who may ask the player something, in their own talk or in another's.</summary>
public sealed class DialogueSpeaker : SceneComponent
{
    public SceneEvent OnSpeakEvent = new();

    /// <summary>Somebody else speaks now, or nobody.</summary>
    public SceneEvent OnSilentEvent = new();

    /// <summary>The player walks away in the middle.</summary>
    public SceneEvent OnLeftEvent = new();
    UnitSO _unitSO = null!;

    [NonSerialized] bool _isSpeaking;

    public void Silence() => Speak(false);

    public void Leave()
    {
        if (_isSpeaking)
            OnLeftEvent.Invoke();
    }

    protected override void OnEnable() => GameEventsSystem.Listen<EVENT_DialogueOptions>(WhileActive, e => Speak(BaseSO.IsEqual(e.options.Character.UnitSO, _unitSO)));
    protected override void OnDisable() => Silence();

    void Speak(bool isSpeaking)
    {
        if (_isSpeaking == isSpeaking)
            return;
        _isSpeaking = isSpeaking;
        (isSpeaking ? OnSpeakEvent : OnSilentEvent).Invoke();
    }
}
