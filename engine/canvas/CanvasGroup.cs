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
}
