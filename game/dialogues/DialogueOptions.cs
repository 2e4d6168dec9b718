using ENGINE.CONTENT;
using ENGINE.DRAWING;

namespace GAME.DIALOGUES;

/// <summary>A question: who asks, what, and what one can answer.</summary>
public sealed class DialogueOptions
{
    DialogueCharacterData _character = new();
    LocalizationTextData? _question;

    /// <summary>What is asked instead once these quests have been completed; the last of them counts.</summary>
    List<LaterQuestion> _later = [];
    List<DialogueTextData> _options = [];

    public DialogueCharacterData Character => _character;
    public LocalizationTextData? Question => _later.FindLast(static later => QuestsInfo.Instance.CompletedQuestsSOID.Contains(later.questSO.ID))?.question ?? _question;

    /// <summary>The answers that one can give now.</summary>
    public List<DialogueTextData> Options => GetOprions();

    /// <summary>Those of other times too.</summary>
    internal List<DialogueTextData> All => _options;

    public List<DialogueTextData> GetOprions() => _options.FindAll(static option => option.CanShow());
}

/// <summary>What somebody says since a quest has been completed.</summary>
[Row("questSO", "question")]
public sealed class LaterQuestion
{
    public QuestSO questSO = null!;
    public LocalizationTextData question = null!;
}

/// <summary>Where the name and the picture come from: a kind of unit, the content, or the player's character.</summary>
public enum DialogueCharacterType { UNIT_SO, STANDART, CURRENT_UNIT_INFO_NAME }

/// <summary>Somebody who says something.</summary>
public sealed class DialogueCharacterData
{
    public DialogueCharacterType dialogueCharacterType;

    /// <summary>Gives the picture, and for UNIT_SO the name.</summary>
    UnitSO? _unitSO;
    int _iconIndex;

    /// <summary>Of whoever has no unit, or a unit without pictures.</summary>
    Sprite? _icon;
    LocalizationTextData _name = new();

    public UnitSO? UnitSO => _unitSO;
    public Sprite? Icon => GetIcon();
    public string Name => GetName();

    internal bool IsSomebody => dialogueCharacterType == DialogueCharacterType.CURRENT_UNIT_INFO_NAME || GetName().Length > 0;

    public Sprite? GetIcon() =>
        dialogueCharacterType != DialogueCharacterType.STANDART && _unitSO?.Icons is { Count: > 0 } icons ? icons.ElementAtOrDefault(_iconIndex) ?? _icon : _icon;

    public string GetName() => dialogueCharacterType switch
    {
        DialogueCharacterType.UNIT_SO => _unitSO?.Title,
        DialogueCharacterType.CURRENT_UNIT_INFO_NAME => Units.Instance.CurrentUnit?.Info.Name,
        _ => null,
    } ?? _name.Text;
}

/// <summary>Something that the player can answer, always or under a condition.</summary>
public sealed class DialogueTextData : IKeyPointUser, IChecked
{
    /// <summary>The branch that it leads to.</summary>
    [NodeName] int _index;
    Sprite? _icon;

    /// <summary>It can be said while this point is missing, or while it is there.</summary>
    KeyPointSO? _keyPointSO;
    bool _keyPointExist;

    /// <summary>Without a point: it can be said once that quest has been completed.</summary>
    bool _checkQuestComplete;
    string _questID = "";
    LocalizationTextData _text = new();

    /// <summary>The answer's number stands before it, and with the second one another word.</summary>
    bool _showPrefix;
    bool _usePrefix;
    string _prefixText = "";

    public int Index => _index;
    public Sprite? Icon => _icon;
    public KeyPointSO? KeyPointSO => _keyPointSO;
    public bool KeyPointExist => _keyPointExist;
    public bool ShowPrefix => _showPrefix;
    public string ResultText => GetResultText();

    internal bool HasCondition => _keyPointSO is not null || _checkQuestComplete;

    public bool CanShow() =>
        _keyPointSO is not null ? _keyPointSO.KeyPointExist() == _keyPointExist
        : !_checkQuestComplete || QuestsInfo.Instance.CompletedQuestsSOID.Contains(_questID);

    /// <summary>Whether the other can be given exactly while this one can't.</summary>
    internal bool IsOpposite(DialogueTextData other) => BaseSO.IsEqual(_keyPointSO, other._keyPointSO) && _keyPointExist != other._keyPointExist;

    public string GetResultText() => _showPrefix && _usePrefix ? $"{_prefixText} {_text.Text}" : _text.Text;

    public void Check(Problems problems)
    {
        if (_checkQuestComplete && _keyPointSO is null && Content.Get<QuestSO>(_questID) is null)
            problems.Add($"there is no QuestSO {_questID}");
    }

    KeyPointUse IKeyPointUser.UseOf(KeyPointSO keyPointSO) => KeyPointUse.ASKED;
}
