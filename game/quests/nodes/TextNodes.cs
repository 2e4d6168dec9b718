using System.Globalization;
using ENGINE.CONTENT;
using ENGINE.GRAPHS;

namespace GAME.RPG.QUEST;

/// <summary>A line of the quest's text.</summary>
public sealed class Q_Node_TEXT_DescriptionText : QuestNodeSO
{
    LocalizationTextData _description = new();

    public override NodeFlow Flow => NodeFlow.PASSED_OVER;
    public override string Title => "Description text";
    public override void Execute() { }
    public override string GetDescription(Quest quest) => _description.Text;
}

/// <summary>Notes the quest's title, its text or one of its values for this run, for a window that shows it.</summary>
public sealed class Q_Node_TEXT_QuestToParameter : QuestNodeSO
{
    public enum QuestParameterType { QUEST_TITLE, QUEST_DESCRIPTION, QUEST_PARAMETER }

    QuestParameterType _questParameterType;
    string _saveID = "QUEST_PARAMETER_VALUE";

    /// <summary>For QUEST_PARAMETER: the value's name.</summary>
    string _questParameterID = "PARAMETER_NAME";

    public override string Title => $"Quest {_questParameterType} to parameter {_saveID}";

    public override void Execute()
    {
        Data.Set(_saveID, _questParameterType switch
        {
            QuestParameterType.QUEST_TITLE => _parent.Title,
            QuestParameterType.QUEST_DESCRIPTION => _parent.FullDescription,
            _ => Data.Get(_questParameterID),
        });
        ExecuteNext();
    }
}

/// <summary>Notes a text for this run, with values of the run in it.</summary>
public sealed class Q_Node_TEXT_SetText : QuestNodeSO
{
    /// <summary>{0} in the text, and the value's name.</summary>
    [Row("index", "parameter")]
    public sealed class TextParameters
    {
        public int index;
        public string parameter = "";
    }

    List<TextParameters> _parameters = [];
    LocalizationTextData _text = new();
    string _saveID = "TEXT";

    public override string Title => "Set text";

    public override void Execute()
    {
        var text = _text.Text;
        foreach (var value in _parameters)
            if (Data.Get(value.parameter) is { } found)
                text = text.Replace($"{{{value.index}}}", Convert.ToString(found, CultureInfo.InvariantCulture));
        Data.Set(_saveID, text);
        ExecuteNext();
    }
}
