using ENGINE;

namespace GAME.PRESENTATION.COMPONENTS;

/// <summary>Fills a container with copies of a template, which may lie in the container itself.</summary>
public sealed class SimpleSceneObjectSpawner : SceneComponent
{
    SceneObject? _container;
    SceneObject? _template;

    /// <summary>Earlier copies go first.</summary>
    bool _clearOnSpawn;

    public void Spawn(int count)
    {
        if (_clearOnSpawn)
            Despawn();
        for (var i = 0; i < count; i++)
            _template?.Copy(_container);
    }

    /// <summary>One at each place, turned at random.</summary>
    public void Spawn(List<Vector3> positions)
    {
        if (_clearOnSpawn)
            Despawn();
        foreach (var position in positions)
            if (_template?.Copy(_container) is { } copy)
                (copy.Position, copy.Angles) = (position, new Vector3(0, GameRandom.GetFloat(0, 360), 0));
    }

    public void Despawn()
    {
        foreach (var child in _container?.Children.ToArray() ?? [])
            if (child != _template)
                child.Destroy();
    }
}
