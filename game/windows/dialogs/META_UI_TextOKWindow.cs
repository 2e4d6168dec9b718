using ENGINE;

namespace GAME.WINDOWS;

/// <summary>Shows a question and hands the answer to whoever asked.</summary>
public sealed class META_UI_TextOKWindow : SceneComponent
{
    public SceneEvent OnOkEvent = new();
    public SceneEvent OnCancelEvent = new();
    public SceneEvent OnOnlyOkEvent = new();
    public SceneEvent OnOnlyCancelEvent = new();
    public SceneEvent OnOkAndCancelEvent = new();
    LocalizationText _text_Header = null!;
    LocalizationText _text_Description = null!;

    [NonSerialized] Action<bool>? _callbackAction;

    public void Init(Structure? data)
    {
        data ??= new Structure();
        _text_Header.Set(data.Get<string>(StructureKey.HEADER), 0, false);
        _text_Description.Set(data.Get<string>(StructureKey.DESCRIPTION), 0, false);
        _callbackAction = data.Get<Action<bool>>(StructureKey.CALLBACKACTION);
        switch (data.Get<OkCancelType>(StructureKey.OKCANCELTYPE))
        {
            case OkCancelType.ALL: OnOkAndCancelEvent.Invoke(); break;
            case OkCancelType.OK: OnOnlyOkEvent.Invoke(); break;
            case OkCancelType.CANCEL: OnOnlyCancelEvent.Invoke(); break;
        }
    }

    public void OnOKButtonClick()
    {
        _callbackAction?.Invoke(true);
        OnOkEvent.Invoke();
    }

    public void OnCancelButtonClick()
    {
        _callbackAction?.Invoke(false);
        OnCancelEvent.Invoke();
    }
}
