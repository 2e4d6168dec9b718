using ENGINE.CONTENT;

namespace GAME;

/// <summary>`./play check`: looks through all content and says what is wrong. `./play check classes` adds which classes it doesn't use yet.</summary>
static class ContentCheck
{
    public static int Run(bool listsClasses)
    {
        var (problems, unused) = Content.Check(Content.FindFolder());
        foreach (var problem in problems)
            Console.WriteLine(problem);
        if (listsClasses && problems.Count == 0)
        {
            Console.WriteLine("Not used yet:");
            foreach (var folder in unused.GroupBy(type => type.Namespace).OrderBy(folder => folder.Key))
                Console.WriteLine($"  {folder.Key}: {string.Join(", ", folder.Select(type => type.Name).Order())}");
        }
        if (problems.Count == 0)
        {
            Content.Load(Content.FindFolder());
            ListMissingTexts();
            ListLateClasses();
        }
        Console.WriteLine(problems.Count == 0 ? "All content fits." : problems.Count == 1 ? "1 problem." : $"{problems.Count} problems.");
        if (problems.Count > 0)
            Console.WriteLine("Mend what is listed and check again: there may be more behind it.");
        return problems.Count == 0 ? 0 : 1;
    }

    /// <summary>As the rows of a language's list, to be filled in.</summary>
    static void ListMissingTexts()
    {
        foreach (var language in Content.All<LanguageSO>().Select(asset => asset.language).Distinct().Where(language => language != LanguageCode.English))
            foreach (var file in LocalizationTextData.Written.Except(LanguageSO.TextsOf(language).Keys).GroupBy(LocalizationTextData.FileOf).OrderBy(file => file.Key, StringComparer.Ordinal))
            {
                Console.WriteLine($"Without a text in {language}, in {file.Key}:");
                foreach (var text in file.Order())
                    Console.WriteLine($"    \"{text.Replace("\\", "\\\\").Replace("\"", "\\\"").Replace("\n", "\\n")}\":");
            }
    }

    /// <summary>Their first use, in the middle of the game, takes them all in.</summary>
    static void ListLateClasses()
    {
        foreach (var settings in Content.All<GameResourcesSettingsSO>())
            if (settings.Unlisted.Select(entry => entry.resourceType).Order().ToList() is { Count: > 0 } late)
                Console.WriteLine($"Not taken in at the start, GameResourcesSettingsSO {settings.Name}: {string.Join(", ", late)}");
    }
}
