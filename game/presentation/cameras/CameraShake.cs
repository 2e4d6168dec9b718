using ENGINE;

namespace GAME.PRESENTATION.CAMERAS;

/// <summary>A shake of the player's camera for the scene to call: a heavy blow, a falling rock.</summary>
public sealed class CameraShake : SceneComponent
{
    float _duration = 0.4f;
    float _amplitude = 1;
    float _frequency = 3;

    public void Invoke() => CameraController.Shake(_duration, _amplitude, _frequency);
}
