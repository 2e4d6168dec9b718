/*
 * Checks how texts find their translation and how they reach a Label. The constructor registers
 * two German tables before FakeInit takes the resources in. The first tests ask Localization and
 * LocalizationTextData directly, the next ones go through the LocalizationText component, which
 * fills in arguments and colours and writes the result to the label beside it. The last test reads
 * faulty content and compares the problems reported.
 */
using ENGINE;
using ENGINE.CANVAS;
using GAME.CORE.EVENTS;
using GAME.CORE.LOCALIZATION;
using GAME.CORE.RESOURCES;
using GAME.UTILS;
using TESTS.CONTENT;

namespace TESTS.GAME.CORE;

public class LocalizationTests : WorldTest
{
    public LocalizationTests()
    {
        SceneObject.Create("bus").Add<GameEventsSystem>();
        GameLog.Init(GameLogType.FULL);
        GameResources.AddResourceType(typeof(LanguageSO), new LanguageSO
        {
            Name = "GERMAN",
            language = LanguageCode.German,
            localizationList = [new() { ID = "Wolf", text = "Wölfin" }],
        });
        // Both tables serve the same language and are searched together. The empty text for Wolf
        // here must not hide "Wölfin" from the other table.
        GameResources.AddResourceType(typeof(LanguageSO), new LanguageSO
        {
            Name = "MENU_GERMAN",
            language = LanguageCode.German,
            localizationList = [new() { ID = "MENU_START", text = "Los" }, new() { ID = "Wolf", text = "" }],
        });
        GameResources.FakeInit();
    }

    /// <summary>
    /// Without a translation a plain text stands for itself in English and is empty in German, with
    /// a note in the log. A text of nothing but placeholders comes back unchanged and without a
    /// note. MENU_START is a key and no English text, so English gives an empty string.
    /// </summary>
    [Theory]
    [InlineData("Wolf", "Wolf", "Wölfin")]
    [InlineData("Gryphon", "Gryphon", "")]
    [InlineData("{0} / {1}", "{0} / {1}", "{0} / {1}")]
    [InlineData("MENU_START", "", "Los")]
    public void A_text_is_English_until_another_language_translates_it(string text, string english, string german)
    {
        // Made before the language changes, so it has to look its text up when it is read.
        var data = new LocalizationTextData(text);
        Localization.Init(LanguageCode.English);
        Assert.Equal(english, Localization.GetLocalizationText(text));
        Localization.Init(LanguageCode.German);
        Assert.Equal(german, data.Text);
        Assert.Equal(german.Length == 0, Log.Recent.Any(line => line.Text == $"Localization: For text '{text}' on language 'German' - no solution!"));
    }

    [Fact]
    public void A_text_in_place_goes_before_the_table()
    {
        var text = new LocalizationTextData("Wolf");
        text.Add(LanguageCode.German, "Leitwolf");
        // The first text given for a language stays, and a second one is ignored.
        text.Add(LanguageCode.German, "later");
        Assert.Equal("Wolf", text.Text);
        Localization.Init(LanguageCode.German);
        Assert.Equal("Leitwolf", text.Text);
    }

    /// <summary>
    /// These names look like markup or placeholders. Without TextUtils.Plain, "{1}{cs0}" could turn
    /// into the other argument and a colour tag.
    /// </summary>
    [Theory]
    [InlineData("Ida <b>the Great</b>")]
    [InlineData("<color=red>")]
    [InlineData("{1}{cs0}")]
    public void A_players_name_is_shown_as_it_was_written(string name)
    {
        var part = SceneObject.Create("text");
        var label = part.Add<Label>();
        var text = part.Add<LocalizationText>();
        text.ColorList.Add(Color.White);
        text.Text.Add(LanguageCode.English, "<b>{0}</b> has {1}");
        text.Set(0, TextUtils.Plain(name), false);
        text.Set(1, "5", false);
        // Compares the letters laid out and not the label's text, so the tags of the template are
        // gone while those in the name still show.
        Assert.Equal($"{name} has 5", string.Concat(label.Letters.Letters.Select(letter => letter.Sign)));
    }

    [Fact]
    public void A_shown_text_changes_its_language_and_keeps_arguments_and_colours()
    {
        var part = SceneObject.Create("text");
        var label = part.Add<Label>();
        var text = part.Add<LocalizationText>();
        text.Text.Add(LanguageCode.English, "{cs0}{0}{ce0} of {1}{cs1}");
        text.Text.Add(LanguageCode.German, "{0} von {1}");
        text.ColorList.Add(new Color(1, 0, 0));
        // The last argument asks for the value to be translated too, which is why "Wolf" turns
        // into "Wölfin" below.
        text.Set(0, "Wolf", true);
        text.Set("", 1, false);
        // There is one colour, so {cs0} and {ce0} become tags while {cs1} stays as written. The
        // empty argument is shown as one space, which makes two spaces after "of".
        Assert.Equal("<color=#FF0000FF>Wolf</color> of  {cs1}", label.Text);
        Localization.Init(LanguageCode.German);
        Assert.Equal("Wölfin von  ", label.Text);
    }

    [Fact]
    public void A_text_can_be_written_letter_by_letter()
    {
        var part = SceneObject.Create("text");
        var label = part.Add<Label>();
        var text = part.Add<LocalizationText>();
        text.SetText("abc");
        World.Step();
        text.SetText("abc");
        text.AnimateText();
        var shown = new List<int> { label.MaxVisible };
        while (text.IsAnimationRunning)
        {
            World.Step();
            shown.Add(label.MaxVisible);
        }
        // Each step shows one more letter of "abc". Instead of 3 the limit ends at int.MaxValue,
        // which hides nothing.
        Assert.Equal([0, 1, 2, int.MaxValue], shown);
        text.SetText("abcdefgh");
        text.AnimateText();
        World.Step(0.1f);
        Assert.Equal(6, label.MaxVisible);    // nobody waits for a slow picture
    }

    [Theory]
    [InlineData("Rign the bell: Läuten", 10, "nothing says \"Rign the bell\" (did you mean Ring the bell?)")]
    [InlineData("Ring the bell: Klingeln", 3, "\"Ring the bell\" is \"Läuten\" in BELL_GERMAN and \"Klingeln\" in GERMAN: one text has one translation")]
    public void A_translation_that_would_be_lost_is_a_mistake(string row, int line, string problem) =>
        Assert.Equal([$"content/test.yaml:{line}: {problem}"], Written.Problems($"""
            SceneSO BELL:
              title: Ring the bell
            LanguageSO BELL_GERMAN:
              language: German
              localizationList:
                Ring the bell: Läuten
            LanguageSO GERMAN:
              language: German
              localizationList:
                {row}
            """));
}
