using ENGINE;

namespace GAME.PRESENTATION.COMPONENTS;

/// <summary>Keeps its object going wherever it looks.</summary>
public sealed class SimpleMovement : SceneComponent
{
    /// <summary>Metres a second.</summary>
    float _speed = 1;

    protected override void OnUpdate() => Object.Position += Object.Forward * (_speed * Time.Delta);
}
