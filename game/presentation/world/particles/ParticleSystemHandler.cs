using ENGINE;
using ENGINE.DRAWING;

namespace GAME.PRESENTATION.WORLD;

/// <summary>Lets the scene change how long and how fast particles fly.</summary>
public sealed class ParticleSystemHandler : SceneComponent
{
    ParticleSystem _particleSystem = null!;

    public void SetLifetime(float value) => _particleSystem.StartLifetime = value;
    public void SetSpeed(float value) => _particleSystem.StartSpeed = value;
}
