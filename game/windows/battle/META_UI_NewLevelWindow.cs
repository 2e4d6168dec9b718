using ENGINE;

namespace GAME.WINDOWS;

/// <summary>The player has reached a level: which one, and what has grown.</summary>
public sealed class META_UI_NewLevelWindow : SceneComponent
{
    public SceneEvent OnInitEvent = new();
    LocalizationText _text_LevelNumber = null!;
    LocalizationText _text_NewParameters = null!;

    public void Init(Structure? data)
    {
        if (data?.Get(StructureKey.DATA) is not EVENT_OnUnitLevelUp reached)
            return;
        _text_LevelNumber.Set(0, $"{reached.level}", false);
        _text_NewParameters.Set(0, string.Concat(reached.progressionStruct?.parameters.Select(TextOf) ?? []), false);
        OnInitEvent.Invoke();
    }

    static string TextOf(GeneratedBaseParameter parameter) => $"{parameter.BaseParameterSO.Title} <color=green>+{parameter.Value}</color> \r\n";
}
