/*
 * Writes assets/resources.yaml in the content folder from the assets that the content holds. Write
 * loads the content, fills or extends a GameResourcesSettingsSO and has LinesOf spell it out line
 * by line. It gives 0 once the file is written, and 1 without touching it when the content has
 * problems.
 */
using ENGINE.CONTENT;

namespace GAME.CORE.RESOURCES;

/// <summary>Writes the asset that says what is taken in at the start.</summary>
static class ResourceSettingsFile
{
    const string Name = "RESOURCES";

    /// <summary>Lists everything anew, or keeps what is listed and adds the classes that are missing.</summary>
    public static int Write(bool update)
    {
        var folder = Content.FindFolder();
        if (Content.Load(folder).Count > 0)
        {
            Console.Error.WriteLine("The content has problems: ./play check");
            return 1;
        }
        // A new object begins with an empty list and loading switched on, so an update without an
        // existing asset lists every class, and writing anew drops an earlier "loadResources:
        // false".
        var settings = (update ? Content.Get<GameResourcesSettingsSO>(Name) : null) ?? new();
        if (update)
            settings.UpdateResources();
        else
            settings.FillResources();
        var file = Path.Combine(folder, "assets", "resources.yaml");
        File.WriteAllLines(file, LinesOf(settings));
        Console.WriteLine($"{file}: {settings.ResourcePaths.Count} classes");
        return 0;
    }

    static IEnumerable<string> LinesOf(GameResourcesSettingsSO settings)
    {
        yield return $"GameResourcesSettingsSO {Name}:";
        if (!settings.LoadResources)
            yield return "  loadResources: false";
        yield return settings.ResourcePaths.Count > 0 ? "  loadResourcePaths:" : "  loadResourcePaths: []";
        foreach (var entry in settings.ResourcePaths)
        {
            yield return $"    {entry.resourceType}:";
            yield return $"      preCache: {(entry.preCache ? "true" : "false")}";
            yield return $"      info: \"{entry.info}\"";
            // The key is left out for an entry without paths, which stands for its whole class.
            if (entry.resourcePaths.Count > 0)
                yield return "      resourcePaths:";
            foreach (var path in entry.resourcePaths)
                yield return $"        {path.ID}: {path.Path}";
        }
    }
}
