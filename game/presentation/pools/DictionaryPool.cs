using ENGINE;
using ENGINE.CONTENT;

namespace GAME.PRESENTATION.POOLS;

/// <summary>
/// Lends out scene objects that come and go all the time, a stack for each kind of them. Nothing is destroyed
/// during play; who takes an instance switches it on, places it and fills it anew.
/// </summary>
public abstract class DictionaryPool<Tsource, Tresult> : SceneComponent where Tsource : Asset where Tresult : SceneComponent
{
    /// <summary>New instances lie below it; none means below the pool itself.</summary>
    protected SceneObject? _container;

    /// <summary>Kinds that are there before the first is asked for, and how many of each.</summary>
    List<Tsource> _startPoolObjects = [];
    int _startCount = 10;

    [NonSerialized] readonly Dictionary<Tsource, Stack<Tresult>> _poolDictionary = [];

    protected SceneObject Container => _container ?? Object;

    protected abstract Tresult GetTemplate(Tsource sourceObject);

    protected virtual void Active(Tresult resultObject, bool value) => resultObject.Object.SetActive(value);

    /// <summary>Prepares a returned instance for its rest.</summary>
    protected virtual void Reset(Tresult resultObject) => resultObject.Object.SetParent(Container, keepWorldPlace: false);

    /// <summary>The instance comes still switched off.</summary>
    public Tresult Get(Tsource sourceObject)
    {
        var idle = StackOf(sourceObject);
        while (idle.TryPop(out var known))
            if (!known.IsGone)
                return known;
        return AddItem(GetTemplate(sourceObject));
    }

    /// <summary>Takes an instance back: links to it read as none from here on, and its waits end.</summary>
    public void Return(Tsource? sourceObject, Tresult? resultObject)
    {
        if (sourceObject is null || resultObject is null or { IsGone: true })
            return;
        // What lies below something that is off would wake for a moment on its way.
        if (!resultObject.Object.IsActive)
            Active(resultObject, false);
        Reset(resultObject);
        Active(resultObject, false);
        var idle = StackOf(sourceObject);
        if (idle.Contains(resultObject))
            return;
        resultObject.Object.EndUse();
        idle.Push(resultObject);
    }

    public void CreatePool(Tsource sourceObject, int maxCount)
    {
        var idle = StackOf(sourceObject);
        for (var i = 0; i < maxCount; i++)
            idle.Push(AddItem(GetTemplate(sourceObject)));
    }

    public Tresult AddItem(Tresult template)
    {
        var item = SceneObject.Create(template, Container);
        Active(item, false);
        return item;
    }

    protected override void OnCreate()
    {
        foreach (var sourceObject in _startPoolObjects)
            CreatePool(sourceObject, _startCount);
    }

    Stack<Tresult> StackOf(Tsource sourceObject)
    {
        if (!_poolDictionary.TryGetValue(sourceObject, out var idle))
            _poolDictionary[sourceObject] = idle = [];
        return idle;
    }
}
