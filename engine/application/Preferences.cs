using System.Globalization;

namespace ENGINE;

/// <summary>Numbers that this device remembers from run to run, apart from any save.</summary>
public static class Preferences
{
    static Dictionary<string, float>? _values;

    static Preferences() => World.Resetting += () => _values = null;

    static string File => Path.Combine(App.DataFolder, "preferences");

    public static bool Has(string key) => Values.ContainsKey(key);
    public static float GetFloat(string key, float other = 0) => Values.GetValueOrDefault(key, other);

    public static void SetFloat(string key, float value)
    {
        if (Values.TryGetValue(key, out var known) && known == value)
            return;
        Values[key] = value;
        var lines = Values.Select(pair => string.Create(CultureInfo.InvariantCulture, $"{pair.Value} {pair.Key}"));
        try
        {
            Directory.CreateDirectory(App.DataFolder);
            System.IO.File.WriteAllLines(File + ".new", lines);
            System.IO.File.Move(File + ".new", File, overwrite: true);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"\"{key}\" can't be remembered: {failure.Message}");
        }
    }

    static Dictionary<string, float> Values
    {
        get
        {
            if (_values is not null)
                return _values;
            _values = [];
            if (System.IO.File.Exists(File))
                foreach (var line in System.IO.File.ReadLines(File))
                    if (line.IndexOf(' ') is > 0 and var blank && float.TryParse(line[..blank], CultureInfo.InvariantCulture, out var value))
                        _values[line[(blank + 1)..]] = value;
            return _values;
        }
    }
}
