using ENGINE;
using ENGINE.CONTENT;

namespace GAME.PRESENTATION.POOLS;

/// <summary>A pool that answers an event of the bus for as long as it is switched on.</summary>
public abstract class SpawningPool<Tsource, Tresult, Tevent> : DictionaryPool<Tsource, Tresult>
    where Tsource : Asset where Tresult : SceneComponent where Tevent : GameEvent
{
    protected abstract void Spawn(Tevent request);

    protected override void OnCreate()
    {
        base.OnCreate();
        // What else is created with the scene may already ask for something.
        Listen();
    }

    protected override void OnEnable() => Listen();
    protected override void OnDisable() => GameEventsSystem.RemoveListener<Tevent>(Spawn);

    void Listen()
    {
        if (GameEventsSystem.instanceExists)
            GameEventsSystem.AddListener<Tevent>(Spawn);
    }
}
