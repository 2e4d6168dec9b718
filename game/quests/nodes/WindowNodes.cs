/*
 * Ties the quest's graph to windows and popups. Some steps act on the UI and go on in the same
 * call; others subscribe or hand over a callback, and ExecuteNext runs only when that fires. The
 * steps that show and hide a popup share it through the run's Data, so both must use the same
 * _saveID. OnDispose ends what a step still waits for, and popups that aren't timed.
 */
using ENGINE;
using ENGINE.DRAWING;

namespace GAME.RPG.QUEST;

/// <summary>Opens a window, or closes it.</summary>
public sealed class Q_Node_UI_ShowHideUI : QuestNodeSO
{
    /// <summary>When what follows an opened window begins.</summary>
    public enum ContinueType { ON_SHOW, ON_HIDE }

    ShowHideType _showHideType;
    ContinueType _continueType;
    UISO _uiSO = null!;

    /// <summary>The window gets the bag of this run itself, and may write into it.</summary>
    bool _sendSelfData;

    /// <summary>The window gets what is listed.</summary>
    bool _sendData;
    List<KeyToKey> _keyToKeyExchnage = [];

    public override string Title => $"Show/Hide UI {_uiSO?.ID}";
    /// <summary>
    /// Only a shown window can be waited for: with HIDE, Execute goes on at once, even if ON_HIDE
    /// is chosen.
    /// </summary>
    public override bool WaitsForNews => _showHideType == ShowHideType.SHOW && _continueType == ContinueType.ON_HIDE;

    public override void Execute()
    {
        if (_showHideType == ShowHideType.SHOW)
        {
            Show();
            return;
        }
        _uiSO.HideUI();
        Continue();
    }

    public void Show()
    {
        var data = _sendSelfData ? Data : GetData();
        // With _sendSelfData this writes the quest into the run's own bag, not into a separate
        // one.
        data.Set(StructureKey.QUEST, Quest);
        // Removing first keeps a single subscription when the step runs again before the window
        // was hidden. Two would run the next step twice for one hide. Removing a handler that
        // isn't there does nothing.
        UISO_Handler.OnHide -= OnHide;
        if (_continueType == ContinueType.ON_HIDE)
            UISO_Handler.OnHide += OnHide;
        // Comes after the subscription, so that a hide raised while the window is being shown is
        // noticed too.
        _uiSO.ShowUI(data);
        if (_continueType == ContinueType.ON_SHOW)
            Continue();
    }

    public void Continue() => ExecuteNext();
    public Structure GetData() => KeyToKey.Exchange(_sendData ? _keyToKeyExchnage : [], Data);

    public override void OnDispose()
    {
        base.OnDispose();
        UISO_Handler.OnHide -= OnHide;
    }

    void OnHide(UISO hidden)
    {
        // The event is static and reports other windows as well; those leave the wait as it is.
        if (!hidden.IsEqual(_uiSO))
            return;
        // Unsubscribes before going on, because the following steps may lead back to this one, and
        // the subscription made by that new Show must survive.
        UISO_Handler.OnHide -= OnHide;
        Enter(static node => node.ExecuteNext());
    }
}

/// <summary>Goes on once a window is open, or once it is closed.</summary>
public sealed class Q_Node_UI_OnShowHideEvent : QuestNodeSO
{
    ShowHideType _showHideType;
    UISO _UISO = null!;
    ModeType _modeType;

    [NonSerialized] WindowWait? _wait;

    public override string Title => $"UI event {_showHideType} - {_UISO?.ID}";
    public override bool WaitsForNews => true;

    /// <summary>
    /// The wait is made on the first run and kept, so running the step again checks the same one
    /// instead of adding a second.
    /// </summary>
    public override void Execute() => (_wait ??= new(_UISO, _showHideType, () => Enter(static node => node.ExecuteNext()), Trace)).CheckEvent();

    public override void OnDispose()
    {
        base.OnDispose();
        _wait?.End();
        Trace("Dispose");
    }

    void Trace(string text)
    {
        if (_modeType == ModeType.DEBUG)
            GameLog.Log($"Q_Node_UI_OnShowHideEvent: {text}");
    }
}

/// <summary>Shows a popup at something tagged, until a later step hides it.</summary>
public sealed class Q_Node_UI_ShowPopupUI : QuestNodeSO
{
    public enum SourceSelectorType { FIRST_FROM_BEGIN, LAST_FROM_BEGIN, BY_INDEX, FIRST_PLUS_INDEX_FROM_BEGIN, LAST_MINUS_INDEX_FROM_BEGIN }

    PopupUISO _popupUISO = null!;

    /// <summary>Where the run keeps it.</summary>
    string _saveID = "POPUP_WINDOW_1";
    TagSO _sourceTransformTagSO = null!;
    FindType _findType;
    ItemSO? _itemSO;
    EquipmentSlotSO? _equipmentSlotSO;
    BaseSO? _baseSO;
    string _textID = "";

    /// <summary>Which of those that carry the tag.</summary>
    SourceSelectorType _sourceSelectorType;
    /// <summary>
    /// Counts from zero. FIRST_FROM_BEGIN and LAST_FROM_BEGIN ignore it.
    /// </summary>
    int _index;
    Sprite? _icon;
    Vector3 _offset;
    LocalizationTextData _text = new();
    float _value;

    public override string Title => $"Show PopupUI {_popupUISO?.ID}";
    public override bool NeedsPlace => true;

    public override void Execute() => Show();

    /// <summary>What no time ends would stay for ever if the quest was dropped.</summary>
    public override void OnDispose()
    {
        base.OnDispose();
        if (!_popupUISO.IsTimed)
            (Data.Get(_saveID) as PopupUI)?.Dispose();
    }

    /// <summary>
    /// The run goes on only through OnPopupCallback. If no source is found, a line is logged and
    /// the next step isn't run.
    /// </summary>
    public void Show()
    {
        if (GetSource() is { } source)
            _popupUISO.Show(source, new PopupData { icon = _icon, offset = new(_offset.X, _offset.Y), text = _text.Text, value = _value }, OnPopupCallback);
        else
            GameLog.Log($"Q_Node_UI_ShowPopupUI: No source transform founded by {_sourceSelectorType} of tag {_sourceTransformTagSO.ID}");
    }

    public SceneObject? GetSource()
    {
        var found = TagObjectFinder.Find(_sourceTransformTagSO, _findType, _itemSO, _equipmentSlotSO, _baseSO, _textID);
        // With five found and _index 1, LAST_MINUS_INDEX_FROM_BEGIN gives 5 - 1 - 1 = 3, while
        // BY_INDEX and FIRST_PLUS_INDEX_FROM_BEGIN both give 1.
        var index = _sourceSelectorType switch
        {
            SourceSelectorType.FIRST_FROM_BEGIN => 0,
            SourceSelectorType.LAST_FROM_BEGIN => found.Count - 1,
            SourceSelectorType.LAST_MINUS_INDEX_FROM_BEGIN => found.Count - 1 - _index,
            _ => _index,
        };
        // An index outside the list gives null instead of throwing. This also covers an empty
        // list, where LAST_FROM_BEGIN gives -1.
        return index >= 0 && index < found.Count ? found[index].Object : null;
    }

    public void Continue() => ExecuteNext();

    void OnPopupCallback(PopupUI popup)
    {
        // Kept before going on, so that a hiding step which follows directly already finds the
        // popup.
        Data.Set(_saveID, popup);
        Continue();
    }
}

/// <summary>Hides the popup of an earlier step.</summary>
public sealed class Q_Node_UI_HidePopupUI : QuestNodeSO
{
    string _saveID = "POPUP_WINDOW_1";

    public override string Title => $"Hide PopupUI {_saveID}";

    public override void Execute()
    {
        Hide();
        Continue();
    }

    public void Hide()
    {
        (Data.Get(_saveID) as PopupUI)?.Dispose();
        // Forgets the popup, so that hiding again under the same key finds nothing to dispose.
        Data.Remove(_saveID);
    }

    public void Continue() => ExecuteNext();
}

/// <summary>Destroys all hidden windows: the next showing makes them anew.</summary>
public sealed class Q_Node_UI_ForceClearCache : QuestNodeSO
{
    public override string Title => "Force clear all UI";

    public override void Execute()
    {
        GameEventsSystem.Trigger(new EVENT_ClearAllUI());
        ExecuteNext();
    }
}
