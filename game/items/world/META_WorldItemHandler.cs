using System.Globalization;
using ENGINE;

namespace GAME.ITEMS.WORLD;

/// <summary>Shows how a thing comes to whoever takes it: its picture flies to a part of their body.</summary>
public sealed class META_WorldItemHandler : SceneComponent
{
    public SceneEvent<VfxData> On_UI_VFX_Event = new();

    /// <summary>In interface units, from the thing.</summary>
    Vector3 _offset;
    float _timeToWait = 2;

    /// <summary>The part that it flies to.</summary>
    TagSO _attractorTagSO = null!;

    [NonSerialized] Link<WorldItem> _worldItem;
    [NonSerialized] Link<SceneObject> _worldUnitTransform;
    [NonSerialized] Lifetime _waiting = Lifetime.Over;

    public void Init(WorldItem worldItem) => _worldItem = worldItem;

    /// <summary>Of several in a row only the last one counts.</summary>
    public void Invoke(SceneObject worldUnit)
    {
        _worldUnitTransform = worldUnit;
        _waiting.End();
        _waiting = WhileActive.Child();
        _ = Fly(_waiting);
    }

    async Work Fly(Lifetime waiting)
    {
        await waiting.Seconds(_timeToWait);
        if (_worldItem.Value is not { ItemContainer: { } carried } worldItem)
            return;
        On_UI_VFX_Event.Invoke(new VfxData
        {
            sourceTransform = worldItem.Object,
            recieverTransform = _attractorTagSO.GetComponent<SceneObject>(_worldUnitTransform.Value),
            offset = new Vector2(_offset.X, _offset.Y),
            icon = carried.ItemSO?.Icon,
            value = carried.Amount,
            text = carried.Amount.ToString(CultureInfo.InvariantCulture),
        });
    }
}
