using ENGINE;

namespace GAME.WINDOWS;

/// <summary>Shows a text that writes itself.</summary>
public sealed class META_UI_TextInfoWindow : SceneComponent
{
    public SceneEvent OnInitEvent = new();
    LocalizationText _text_Text = null!;

    public void Init(Structure? data)
    {
        _text_Text.Set(data?.Get(StructureKey.TEXT) as string, 0, false);
        _text_Text.AnimateText();
        OnInitEvent.Invoke();
    }
}
