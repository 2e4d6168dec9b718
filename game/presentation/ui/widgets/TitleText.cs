using ENGINE;

namespace GAME.PRESENTATION.UI;

/// <summary>Shows what an asset is called, at once or when somebody points at it.</summary>
public sealed class TitleText : SceneComponent
{
    public SceneEvent<string> OnTitleEvent = new();
    public SceneEvent<string> OnTellEvent = new();

    [NonSerialized] LocalizationSO? _asset;

    public void Init(LocalizationSO asset)
    {
        _asset = asset;
        OnTitleEvent.Invoke(asset.Title);
    }

    public void Tell()
    {
        if (_asset is not null)
            OnTellEvent.Invoke(_asset.Title);
    }
}
