using ENGINE;
using ENGINE.PHYSICS;

namespace GAME.PRESENTATION.COMPONENTS;

/// <summary>The same as a <see cref="ActivationZone"/> without a collider: it looks around itself at every fixed step.</summary>
public sealed class ActivationZoneRaycast : SceneComponent
{
    /// <summary>More than this are not seen at once; the nearest count.</summary>
    const int MostHits = 5;

    /// <summary>Without an enter event nobody comes in, without an exit event nobody leaves.</summary>
    bool _useEnterEvent, _useExitEvent, _useStayEvent;
    public SceneEvent<SceneObject> _OnEnterEvent = new();
    public SceneEvent<SceneObject> _OnExitEvent = new();
    public SceneEvent<SceneObject> _OnStayEvent = new();

    /// <summary>Only objects with this tag count.</summary>
    string _tag = "";
    LayerMask _checkLayerMask;
    float _radius = 3;

    [NonSerialized] readonly Collider[] _resultHit = new Collider[MostHits];
    [NonSerialized] readonly List<Link<SceneObject>> _objectsInZone = new(MostHits), _deleteList = new(MostHits);

    /// <summary>Whoever was hit in this step.</summary>
    [NonSerialized] readonly List<SceneObject> _objectsLeftZone = new(MostHits);
    [NonSerialized] bool _recast;

    /// <summary>Forgets who is inside, so that they come in anew.</summary>
    public void Recast() => _recast = true;

    public void DestroyZone() => Object.Destroy();

    public bool CheckTag(SceneObject other) => other.Tag == _tag;
    public bool IsObjectInZone(SceneObject other) => _objectsInZone.Contains(other);
    public bool IsObjectLeftZone(SceneObject other) => _objectsLeftZone.Contains(other);

    protected override void OnFixedUpdate()
    {
        if (_recast)
            _objectsInZone.Clear();
        _recast = false;
        _objectsLeftZone.Clear();
        var count = Physics.OverlapSphere(Object.Position, _radius, _resultHit, _checkLayerMask);
        // Whoever hears of one may switch the zone off.
        for (var i = 0; i < count && IsLive; i++)
            Meet(_resultHit[i].Object);
        Array.Clear(_resultHit);
        foreach (var other in _objectsInZone)
            if (other.Value is null || (_useExitEvent && !IsObjectLeftZone(other.Value)))
                _deleteList.Add(other);
        foreach (var other in _deleteList)
            _objectsInZone.Remove(other);
        foreach (var other in _deleteList)
            if (other.Value is { } left)
                _OnExitEvent.Invoke(left);
        _deleteList.Clear();
    }

    protected override void OnDisable() => _objectsInZone.Clear();

    void Meet(SceneObject other)
    {
        if (IsObjectLeftZone(other))
            return;
        _objectsLeftZone.Add(other);
        if (!CheckTag(other))
            return;
        if (IsObjectInZone(other))
        {
            if (_useStayEvent)
                _OnStayEvent.Invoke(other);
        }
        else if (_useEnterEvent)
        {
            _objectsInZone.Add(other);
            _OnEnterEvent.Invoke(other);
        }
    }
}
