/*
 * Keeps at most one popup linked to this handler and steers it until it ends. The Show overloads
 * lead to ShowPopup, which renews a popup that still lives or asks the PopupUISO for a new one.
 * The new popup comes back through OnCallbackActionEvent, which stores the link and subscribes to
 * its events. Forget undoes both, and must run before a popup is disposed or replaced.
 */
using ENGINE;
using ENGINE.DRAWING;

namespace GAME.PRESENTATION.UI;

/// <summary>Lets the scene show one popup, change it while it lives, and hide it.</summary>
public sealed class PopupUIHandler : SceneComponent
{
    public SceneEvent OnInteractedEvent = new();
    public SceneEvent OnHideEvent = new();

    PopupUISO _popupUISO = null!;
    Vector2 _offsetPosition;
    Sprite? _icon;
    LocalizationTextData _text = new();
    Color _textColor = Color.White;
    float _value;

    [NonSerialized] readonly PopupData popupData = new();
    [NonSerialized] readonly Dictionary<int, string> _fillings = [];
    /// <summary>
    /// One delegate for all requests, so that showing a popup doesn't create a new one each time.
    /// </summary>
    [NonSerialized] readonly Action<PopupUI> _take;
    [NonSerialized] Link<PopupUI> _popupUI;
    [NonSerialized] bool _showsOwnText;

    public PopupUIHandler() => _take = OnCallbackActionEvent;

    public void Show() => Show(_value);
    public void Show(string text) => Show(Object, _icon, text, _value);

    public void Show(float value)
    {
        Show(Object, _icon, Text, value);
        // Set after the call, because the private Show clears the flag. Only the handler's own
        // text can be built again when the language changes.
        _showsOwnText = true;
    }

    public void Show(SceneObject sourceTransform, Sprite? icon, string text) => Show(sourceTransform, icon, text, _value);

    /// <summary>A popup that lives already takes only the text and the number, and its time begins anew.</summary>
    public void ShowPopup(
        PopupUISO popupUISO, SceneObject sourceTransform, Sprite? icon, string text, float value, Vector2 offset, Action<PopupUI> callbackAction)
    {
        (popupData.icon, popupData.text, popupData.value, popupData.offset) = (icon, text, value, offset);
        if (_popupUI.Value is { IsEnding: false } popup)
        {
            popup.Renew(popupData);
            return;
        }
        // An ending popup still raises OnDisposeEvent later. Were it still subscribed,
        // OnPopupDispose would then drop the link to the new popup.
        if (_popupUI.Value is { } ending)
            Forget(ending);
        popupUISO.Show(sourceTransform, popupData, callbackAction);
    }

    public void Hide() => HidePopup();

    public void HidePopup()
    {
        if (_popupUI.Value is not { } popup)
            return;
        // Unlinked first, so that a second call finds nothing and OnHideEvent isn't raised twice.
        // A popup that has already gone back to its pool raises no OnHideEvent here.
        Forget(popup);
        popup.Dispose();
        OnHideEvent.Invoke();
    }

    public void UpdateText(string text) => _popupUI.Value?.UpdateInfo(text);
    public void UpdateValue(float value) => _popupUI.Value?.UpdateInfo(value);

    /// <summary>Fills a placeholder of the handler's text, "{0}" and so on, for the next show.</summary>
    public void InitTextIndex(int index, string text) => _fillings[index] = text;

    public void OnCallbackActionEvent(PopupUI popup)
    {
        _popupUI = popup;
        popup.OnDisposeEvent += OnPopupDispose;
        popup.OnInteractionEvent += PopupUI_OnInteractionEvent;
    }

    public void OnPopupDispose()
    {
        if (_popupUI.Value is { } popup)
            Forget(popup);
    }

    public void PopupUI_OnInteractionEvent() => OnInteractedEvent.Invoke();

    protected override void OnEnable() => GameEventsSystem.Listen<EVENT_LocalizationUpdate>(WhileActive, _ =>
    {
        // Reads the text anew with its fillings and leaves the popup's time alone. A text that a
        // caller passed in stays as it is.
        if (_showsOwnText)
            UpdateText(TextUtils.Color(Text, _textColor));
    });

    /// <summary>Nothing stays over what has gone out of sight.</summary>
    protected override void OnDisable() => HidePopup();

    string Text
    {
        get
        {
            var text = _text.Text;
            // With "5" filled in at index 0, "Level {0}" becomes "Level 5". Fillings stay for
            // later shows, and a placeholder without one remains visible.
            foreach (var (index, filling) in _fillings)
                text = text.Replace($"{{{index}}}", filling);
            return text;
        }
    }

    void Show(SceneObject sourceTransform, Sprite? icon, string text, float value)
    {
        _showsOwnText = false;
        ShowPopup(_popupUISO, sourceTransform, icon, TextUtils.Color(text, _textColor), value, _offsetPosition, _take);
    }

    void Forget(PopupUI popup)
    {
        popup.OnDisposeEvent -= OnPopupDispose;
        popup.OnInteractionEvent -= PopupUI_OnInteractionEvent;
        _popupUI = default;
    }
}
