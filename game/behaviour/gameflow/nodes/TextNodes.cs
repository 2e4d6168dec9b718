/*
 * Replaces numbered placeholders in a localized text with blackboard values and stores the result
 * under _saveID.
 */
namespace GAME.BEHAVIOUR.GAMEFLOW;

/// <summary>Fills values of the blackboard into a text of the current language.</summary>
public sealed class GB_Node_TEXT_SetText : GameBehaviourNodeSO
{
    public sealed class TextParameters
    {
        public int index;
        public string parameter = "";
    }

    List<TextParameters> _parameters = [];
    LocalizationTextData _text = new();
    string _saveID = "TEXT_1";

    public override string Title => "Set text";

    public override void Execute()
    {
        var text = _text.Text;
        // Index 0 replaces every "{0}", and a null value just removes it. Entries run in order, so
        // a later one also fills placeholders brought in by earlier values.
        foreach (var entry in _parameters)
            text = text.Replace($"{{{entry.index}}}", Data.Get(entry.parameter)?.ToString());
        Data.Set(_saveID, text);
        ExecuteNext();
    }
}
