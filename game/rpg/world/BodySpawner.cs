using ENGINE;

namespace GAME.RPG.WORLD;

/// <summary>A body as its spawner knows it: only for one life does it belong there.</summary>
public interface ISpawned<Tself> where Tself : SceneComponent, ISpawned<Tself>
{
    BodySpawner<Tself>? Maker { get; set; }

    void Dispose();
}

/// <summary>Stands where something is to come alive, and knows what came last.</summary>
public abstract class BodySpawner<Tbody> : SceneComponent where Tbody : SceneComponent, ISpawned<Tbody>
{
    public SceneEvent<Tbody> OnInitEvent = new();

    /// <summary>One of its bodies ends its life.</summary>
    public SceneEvent<Tbody> OnDisposeEvent = new();

    InitializeType _initializeType;

    /// <summary>SELF hangs the body below the spawner.</summary>
    ParentingType _parentingType;
    protected SceneObject? _parent;

    [NonSerialized] Link<Tbody> _body;

    /// <summary>The last body, for as long as it lives.</summary>
    protected Tbody? Body => _body;

    protected abstract void Spawn();

    protected void Remember(Tbody body)
    {
        _body = body;
        body.Maker = this;
    }

    /// <summary>Ends the life of its last body, if that still is its own.</summary>
    protected void DisposeBody()
    {
        if (Body is { } body && body.Maker == this)
            body.Dispose();
    }

    protected override void OnCreate()
    {
        if (_parentingType == ParentingType.SELF)
            _parent = Object;
        if (_initializeType == InitializeType.ON_AWAKE)
            Spawn();
    }

    protected override void OnStart()
    {
        if (_initializeType == InitializeType.ON_START)
            Spawn();
    }
}
