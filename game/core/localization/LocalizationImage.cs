/*
 * Picks a sprite by the shown language from a list of rows and puts it on the Image of its own
 * object: on creation, on enabling and at language updates while it is active.
 */
using ENGINE;
using ENGINE.CANVAS;
using ENGINE.CONTENT;
using ENGINE.DRAWING;

namespace GAME.CORE.LOCALIZATION;

/// <summary>Gives the image on its object the sprite of the current language, or none.</summary>
public sealed class LocalizationImage : SceneComponent
{
    [Row("language", "sprite")]
    public sealed class LocalizationSpriteData
    {
        public LanguageCode language = LanguageCode.English;
        public Sprite? sprite;
    }

    List<LocalizationSpriteData> _items = [];

    /// <summary>
    /// The first row of a language wins. Without a row this gives null, which UpdateInfo assigns as
    /// well, so the earlier sprite doesn't stay.
    /// </summary>
    public Sprite? GetSprite() => _items.Find(item => item.language == Localization.ShownLanguage)?.sprite;

    public void UpdateInfo()
    {
        if (Object.Get<Image>() is { } image)
            image.Sprite = GetSprite();
    }

    protected override void OnCreate() => UpdateInfo();

    protected override void OnEnable()
    {
        UpdateInfo();
        GameEventsSystem.Listen<EVENT_LocalizationUpdate>(WhileActive, _ => UpdateInfo());
    }
}
