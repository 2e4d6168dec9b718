using ENGINE;

namespace GAME.PRESENTATION.POOLS;

/// <summary>A pool of objects that are known by one of their components.</summary>
public abstract class Poolable<T> : QueuePool<T> where T : SceneComponent
{
    protected override T Create() => SceneObject.Create(_poolbaleTemplate, _poolbaleContainer);
    protected override SceneObject ObjectOf(T poolableObject) => poolableObject.Object;
}
