/*
 * Compares the device's language with an authored one, or switches the game to one.
 */
using ENGINE;

namespace GAME.BEHAVIOUR.GAMEFLOW;

/// <summary>Goes on when the device speaks a language.</summary>
public sealed class GB_Node_LANGUAGE_IsSystemLanguage : GameBehaviourNodeSO
{
    LanguageCode _language;

    public override string Title => $"Is system language = {_language}";

    public override void Execute()
    {
        // Compared as text, so the enum member's name must match the platform's string exactly,
        // case included.
        if (App.SystemLanguage == _language.ToString())
            ExecuteNext();
    }
}

/// <summary>Makes a language the player's own.</summary>
public sealed class GB_Node_LANGUAGE_SetLanguage : GameBehaviourNodeSO
{
    LanguageCode _language;

    public override string Title => $"Set language to {_language}";

    public override void Execute()
    {
        // The setting and the loaded texts are separate; both change before the children run.
        PlayerData.Settings.language = _language;
        Localization.Init(_language);
        ExecuteNext();
    }
}
