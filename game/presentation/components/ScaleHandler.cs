using ENGINE;

namespace GAME.PRESENTATION.COMPONENTS;

/// <summary>Gives several objects the same size.</summary>
public sealed class ScaleHandler : SceneComponent
{
    List<SceneObject> _sources = [];

    /// <summary>Multiplies every size that is given.</summary>
    float _mod = 2;

    public void Invoke(Vector3 value)
    {
        foreach (var source in _sources)
            source.LocalScale = value * _mod;
    }

    public void Invoke(float value) => Invoke(new Vector3(value));
}
