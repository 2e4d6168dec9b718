using ENGINE;

namespace GAME.DIALOGUES;

/// <summary>Somebody who may ask the player something: they face each other then, until somebody else speaks or nobody.</summary>
public sealed class DialogueSpeaker : SceneComponent
{
    const float Quickness = 6;

    public SceneEvent OnSpeakEvent = new();
    public SceneEvent OnSilentEvent = new();

    /// <summary>The player walks away in the middle.</summary>
    public SceneEvent OnLeftEvent = new();
    UnitSO _unitSO = null!;

    /// <summary>What turns to the player, and back.</summary>
    SceneObject? _figure;

    [NonSerialized] bool _isSpeaking;
    [NonSerialized] Quaternion _usual;

    public void Silence() => Speak(false);

    public void Leave()
    {
        if (_isSpeaking)
            OnLeftEvent.Invoke();
    }

    protected override void OnCreate() => _usual = _figure?.LocalRotation ?? Quaternion.Identity;
    protected override void OnEnable() => GameEventsSystem.Listen<EVENT_DialogueOptions>(WhileActive, e => Speak(BaseSO.IsEqual(e.options.Character.UnitSO, _unitSO)));
    protected override void OnDisable() => Silence();

    protected override void OnUpdate()
    {
        if (_figure is null)
            return;
        var player = _isSpeaking ? CameraController.CurrentFollow : null;
        _figure.LocalRotation = Nearer(_figure.LocalRotation, player is null ? _usual : Quaternion.Conjugate(Object.Rotation) * Towards(_figure, player));
        if (player is not null && InputController.JoystickDirection == Vector2.Zero)
            player.Rotation = Nearer(player.Rotation, Towards(player, _figure));
    }

    void Speak(bool isSpeaking)
    {
        if (_isSpeaking == isSpeaking)
            return;
        _isSpeaking = isSpeaking;
        (isSpeaking ? OnSpeakEvent : OnSilentEvent).Invoke();
    }

    static Quaternion Nearer(Quaternion from, Quaternion to) => Quaternion.Slerp(from, to, 1 - MathF.Exp(-Quickness * Time.Delta));
    static Quaternion Towards(SceneObject from, SceneObject to) => Maths.Look((to.Position - from.Position) with { Y = 0 });
}
