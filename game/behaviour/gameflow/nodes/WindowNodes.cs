namespace GAME.BEHAVIOUR.GAMEFLOW;

/// <summary>Opens a window, or closes it.</summary>
public sealed class GB_Node_UI_ShowHideUISO : GameBehaviourNodeSO
{
    ShowHideType _showHideType;
    UISO _uiSO = null!;

    /// <summary>The window gets the blackboard itself, and may write on it.</summary>
    bool _sendSelfData;

    /// <summary>The window gets what is listed.</summary>
    bool _sendData;
    List<KeyToKey> _keyToKeyExchnage = [];

    public override string Title => $"{_showHideType} {_uiSO?.ID}";

    public override void Execute()
    {
        if (_showHideType == ShowHideType.SHOW)
            _uiSO.ShowUI(_sendSelfData ? Data : GetData());
        else
            _uiSO.HideUI();
        ExecuteNext();
    }

    Structure GetData() => KeyToKey.Exchange(_sendData ? _keyToKeyExchnage : [], Data);
}
