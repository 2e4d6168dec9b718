namespace ENGINE.CANVAS;

/// <summary>Makes everything below it more transparent, unusable or unseen by the pointer.</summary>
public sealed class CanvasGroup : SceneComponent
{
    float _alpha = 1;
    bool _interactable = true;
    bool _blocksPointer = true;

    public float Alpha { get => _alpha; set => _alpha = Math.Clamp(value, 0, 1); }
    public bool Interactable { get => _interactable; set => _interactable = value; }
    public bool BlocksPointer { get => _blocksPointer; set => _blocksPointer = value; }

    /// <summary>Whether a group makes the part invisible.</summary>
    internal static bool Hides(SceneObject? part)
    {
        for (; part is not null; part = part.Parent)
            if (part.Get<CanvasGroup>() is { Alpha: <= 0, IsLive: true })
                return true;
        return false;
    }
}
