using ENGINE;
using ENGINE.PHYSICS;

namespace GAME.RPG.UNIT;

/// <summary>Tells when a unit comes near, once for each time, and at every fixed step that nobody is there.</summary>
public sealed class SimpleEnterExitPhysics : SceneComponent
{
    const int MostHits = 10;

    public SceneEvent<WorldUnit> OnInRangeTrueEvent = new();
    public SceneEvent OnInRangeFalseEvent = new();
    float _radius = 2.5f;
    LayerMask _layers;

    [NonSerialized] readonly Collider[] _results = new Collider[MostHits];

    /// <summary>Somebody near has been told of.</summary>
    [NonSerialized] bool _oneTime;

    protected override void OnFixedUpdate()
    {
        var worldUnit = Find();
        if (worldUnit is not null && _oneTime)
            return;
        _oneTime = worldUnit is not null;
        if (worldUnit is not null)
            OnInRangeTrueEvent.Invoke(worldUnit);
        else
            OnInRangeFalseEvent.Invoke();
    }

    WorldUnit? Find()
    {
        var count = GamePhysics.CheckOverlapSphereCast(Object.Position, _radius, _layers, _results, TriggerMode.SETTING);
        WorldUnit? found = null;
        for (var i = 0; i < count && found is null; i++)
            found = _results[i].Object.Get<WorldUnit>();
        Array.Clear(_results);
        return found;
    }
}
