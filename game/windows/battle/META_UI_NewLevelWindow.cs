using ENGINE;

namespace GAME.WINDOWS;

/// <summary>The player has reached a level: which one, and what has grown since this came up. A great deed may bring several.</summary>
public sealed class META_UI_NewLevelWindow : SceneComponent
{
    public SceneEvent OnInitEvent = new();
    LocalizationText _text_LevelNumber = null!;
    LocalizationText _text_NewParameters = null!;

    [NonSerialized] readonly List<GeneratedBaseParameter> _grown = [];

    public void Init(Structure? data)
    {
        if (data?.Get(StructureKey.DATA) is not EVENT_OnUnitLevelUp reached)
            return;
        _text_LevelNumber.Set(0, $"{reached.level}", false);
        _grown.AddRange(reached.progressionStruct?.parameters ?? []);
        _text_NewParameters.Set(0, string.Concat(_grown.GroupBy(static parameter => parameter.BaseParameterSO).Select(TextOf)), false);
        OnInitEvent.Invoke();
    }

    protected override void OnDisable() => _grown.Clear();

    static string TextOf(IGrouping<BaseParameterSO, GeneratedBaseParameter> growth)
    {
        var (least, most) = (growth.Sum(static step => step.Value.Ends.Least), growth.Sum(static step => step.Value.Ends.Most));
        return $"{growth.Key.Title} <color=green>+{least}{(most > least ? $"-{most}" : "")}{growth.Key.Postfix}</color> \r\n";
    }
}
