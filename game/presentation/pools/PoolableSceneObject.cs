using ENGINE;

namespace GAME.PRESENTATION.POOLS;

/// <summary>A pool of plain scene objects, for the scene to take from and return to.</summary>
public sealed class PoolableSceneObject : QueuePool<SceneObject>
{
    /// <summary>The instance comes switched on.</summary>
    public override SceneObject Get()
    {
        var taken = base.Get();
        taken.SetActive(true);
        return taken;
    }

    /// <summary>Returns the object after some seconds of game time, unless the pool is switched off before.</summary>
    public void ReturnByTime(SceneObject poolableObject, float time) => _ = ReturnLater(poolableObject, time);

    protected override SceneObject Create() => _poolbaleTemplate.Copy(_poolbaleContainer);
    protected override SceneObject ObjectOf(SceneObject poolableObject) => poolableObject;

    async Work ReturnLater(Link<SceneObject> poolableObject, float time)
    {
        await WhileActive.Seconds(time);
        if (poolableObject.Value is { } still)
            Return(still);
    }
}
