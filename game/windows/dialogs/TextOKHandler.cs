using ENGINE;

namespace GAME.WINDOWS;

/// <summary>The answers that a dialog offers.</summary>
public enum OkCancelType { ALL, OK, CANCEL }

/// <summary>Asks the player something, and tells the scene the answer.</summary>
public sealed class TextOKHandler : SceneComponent
{
    /// <summary>For the dialog to open with.</summary>
    public SceneEvent<Structure> OnShowUIEvent = new();
    public SceneEvent OnResultTrueEvent = new();
    public SceneEvent OnResultFalseEvent = new();
    OkCancelType _okCancelType;
    LocalizationTextData _headerText = new();
    LocalizationTextData _desriptionText = new();

    [NonSerialized] string _value = "", _place = "";

    public void Invoke() => _Invoke(_headerText.Text, _desriptionText.Text.Replace("{0}", _value).Replace("{1}", _place), OnCallbackAction);

    /// <summary>Stands in the place of {0} in the description.</summary>
    public void SetValue(string value) => _value = value;

    /// <summary>Stands in the place of {1}: a file, on a line below its folder.</summary>
    public void SetPlace(string file) => _place = TextUtils.Plain($"\n{Path.GetDirectoryName(file)}\n{Path.GetFileName(file)}");

    public void _Invoke(string header, string body, Action<bool> callbackAction)
    {
        var data = new Structure();
        data.Set(StructureKey.HEADER, header);
        data.Set(StructureKey.DESCRIPTION, body);
        data.Set(StructureKey.OKCANCELTYPE, _okCancelType);
        data.Set(StructureKey.CALLBACKACTION, callbackAction);
        OnShowUIEvent.Invoke(data);
    }

    public void OnCallbackAction(bool result) => (result ? OnResultTrueEvent : OnResultFalseEvent).Invoke();
}
