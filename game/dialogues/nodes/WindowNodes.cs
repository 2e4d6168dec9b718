namespace GAME.DIALOGUES;

/// <summary>Opens a window, or closes it.</summary>
public sealed class CS_Node_UI_ShowHideUI : DialogueNodeSO
{
    ShowHideType _showHideType;
    UISO _UISO = null!;

    /// <summary>The window gets what is listed.</summary>
    bool _sendData;
    List<KeyToKey> _keyToKeyExchnage = [];

    public override string Title => $"{_showHideType} {_UISO?.ID}";

    public override void Execute()
    {
        if (_showHideType == ShowHideType.SHOW)
            _UISO.ShowUI(GetData());
        else
            _UISO.HideUI();
        ExecuteNext();
    }

    public Structure GetData() => KeyToKey.Exchange(_sendData ? _keyToKeyExchnage : [], Data);
}

/// <summary>Goes on once a window is open, or once it is closed.</summary>
public sealed class CS_Node_UI_OnShowHideEvent : DialogueNodeSO
{
    ShowHideType _showHideType;
    UISO _UISO = null!;

    [NonSerialized] WindowWait? _wait;

    public override string Title => $"UI event {_showHideType} - {_UISO?.ID}";

    public override void Execute() => (_wait ??= new(_UISO, _showHideType, () => Enter(static node => node.ExecuteNext()))).CheckEvent();

    public override void OnDispose()
    {
        base.OnDispose();
        _wait?.End();
    }
}
