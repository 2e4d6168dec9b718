/*
 * Creates one spawner for each given position, turned at random about the vertical axis, and has
 * it put down a thing of a randomly drawn kind.
 */
using ENGINE;

namespace GAME.RPG.WORLD;

/// <summary>Puts one of its things at each place that it is given.</summary>
public sealed class WorldObjectsSpawner : SceneComponent
{
    SceneObject? _container;
    WorldObjectSpawner _template = null!;
    List<WorldObjectSO> _objectsSO = [];

    public void Init(List<Vector3> positions)
    {
        // GetRandom has nothing to pick from an empty list, so this check must come before the
        // loop.
        if (_objectsSO.Count == 0)
        {
            GameLog.LogError("WorldObjectsSpawner: no kind to choose from", this);
            return;
        }
        foreach (var position in positions)
        {
            var (worldObjectSO, rotation) = (GetRandom(), GetRandomRotation());
            // With register false, ForgetStorage later has no bag to take out.
            SceneObject.Create(_template, position, rotation, _container).SpawnObject(worldObjectSO, "", false);
        }
    }

    public WorldObjectSO GetRandom() => _objectsSO[GameRandom.GetInt(0, _objectsSO.Count)];
    public Quaternion GetRandomRotation() => Maths.Euler(new(0, GameRandom.GetFloat(0, 360), 0));
}
