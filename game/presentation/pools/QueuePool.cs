/*
 * Copies wait switched off in a queue: Get takes from its front, Return adds to its back, and
 * subclasses say how a copy is made and which scene object it has.
 */
using ENGINE;

namespace GAME.PRESENTATION.POOLS;

/// <summary>Lends out copies of one template; the one that rested longest goes first.</summary>
public abstract class QueuePool<T> : SceneComponent where T : class, ILinked
{
    protected SceneObject? _poolbaleContainer;
    protected T _poolbaleTemplate = null!;
    int _startCount = 5;

    [NonSerialized] readonly Queue<T> _queue = [];

    protected abstract T Create();
    protected abstract SceneObject ObjectOf(T poolableObject);

    public void AddObject()
    {
        var added = Create();
        ObjectOf(added).SetActive(false);
        _queue.Enqueue(added);
    }

    /// <summary>The instance comes still switched off.</summary>
    public virtual T Get()
    {
        // Entries whose Use fell below zero while they waited are dropped here; if none is left,
        // one new copy is made.
        while (_queue.TryDequeue(out var known))
            if (known.Use >= 0)
                return known;
        AddObject();
        return _queue.Dequeue();
    }

    public void Return(T poolableObject)
    {
        if (poolableObject.Use < 0)
            return;
        ObjectOf(poolableObject).SetActive(false);
        // A second return stops here; queued twice, one object would go to two takers.
        if (_queue.Contains(poolableObject))
            return;
        ObjectOf(poolableObject).EndUse();
        _queue.Enqueue(poolableObject);
    }

    protected override void OnStart()
    {
        for (var i = 0; i < _startCount; i++)
            AddObject();
    }
}
