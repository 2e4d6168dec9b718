using ENGINE;

namespace GAME.RPG.WORLD;

/// <summary>Lends bodies to whoever asks the bus for one, before the question returns. All share one template: what they are decides their looks.</summary>
public abstract class BodyPool<Tsource, Tbody, Tevent> : SpawningPool<Tsource, Tbody, Tevent>
    where Tsource : BaseSO where Tbody : PooledBody<Tsource, Tbody> where Tevent : GameEvent
{
    protected Tbody _template = null!;

    /// <summary>What the present question wants a new body to be made from.</summary>
    [NonSerialized] Tbody? _overrideTemplate;

    protected override Tbody GetTemplate(Tsource sourceObject) => _overrideTemplate ?? _template;

    /// <summary>Takes a body, puts it in its place and switches it on.</summary>
    protected Tbody Take(Tsource source, Tbody? templateOverride, Vector3 position, Quaternion rotation, SceneObject? parent = null)
    {
        _overrideTemplate = templateOverride;
        Tbody body;
        try
        {
            body = Get(source);
        }
        finally
        {
            _overrideTemplate = null;
        }
        var place = body.Object;
        place.SetParent(parent, keepWorldPlace: false);
        (place.Position, place.Rotation) = (position, rotation);
        place.SetActive(true);
        return body;
    }

    /// <summary>Hands the body over, unless its life has ended as it began: by then it may be somebody else's.</summary>
    protected static void Give(Tbody body, Action<Tbody>? callback)
    {
        if (body.IsOut)
            callback?.Invoke(body);
    }
}
