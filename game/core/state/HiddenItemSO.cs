using ENGINE;

namespace GAME.CORE.STATE;

/// <summary>Wraps something of the content that the player uncovers.</summary>
public sealed class HiddenItemSO : LocalizationSO
{
    public enum OpenVariant { ADS, POINTS }

    public enum Status { HIDDEN, SHOWED }

    BaseSO _hiddenItemSO = null!;
    OpenVariant _openVariant;

    /// <summary>What opening it takes.</summary>
    float _value;
    Status _status;

    public BaseSO ItemSO => _hiddenItemSO;
    public OpenVariant Variant => _openVariant;
    public float Value => _value;
    public Status InitialStatus => _status;

    /// <summary>The player's record of it, made at the first question.</summary>
    public HiddenItem Get() => HiddenItems.Add(this);

    public Status GetStatus() => Get().Status;
    public void SetStatus(Status status) => Get().Status = status;

    /// <summary>The first that wraps an asset of the same class and ID.</summary>
    public static HiddenItemSO? FindBySource(BaseSO? source) => source is null ? null : GameResources.GetResourceList<HiddenItemSO>()
        .Find(asset => asset._hiddenItemSO.GetType() == source.GetType() && asset._hiddenItemSO.ID == source.ID);
}

/// <summary>Marks the part of a scene that shows something hidden; the scene's own wires do the rest.</summary>
public sealed class HiddenItemHandler : SceneComponent;
