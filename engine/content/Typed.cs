namespace ENGINE.CONTENT;

/// <summary>Reads values that somebody types while the game runs, written as in the content.</summary>
static class Typed
{
    /// <summary>Reads a value for a part of the running scene; says what is wrong, or nothing.</summary>
    public static string? Read(SceneObject part, Type type, string text, out object? value) => Read(Loading.OfContentInUse(), part, type, text, out value);

    public static string? Read(Loading loading, SceneObject part, Type type, string text, out object? value)
    {
        value = text;
        if (type == typeof(string))
            return null;
        var entries = new FileReader("", $"value: {text}", loading.Problems).Read();
        Loading.Current = loading;
        if (loading.Problems.Count == 0 && entries is [var entry])
            new Filler(loading, new Thing(type, "value", "", entry)) { Part = part }.Read(Form.Of(type), entry, null, out value);
        Loading.Current = null;
        return loading.Problems.Sorted() is [var first, ..] ? first.Text : null;
    }

    /// <summary>The names that fit what is being typed, where a type has a list of them. In a list the last word counts.</summary>
    public static IEnumerable<string> Choices(Type type, string text)
    {
        var form = Form.Of(type);
        var names = form.Item is { } item ? Choices(item, "")
            : form.Type == typeof(bool) ? ["true", "false"]
            : form.Type.IsEnum ? Enum.GetNames(form.Type)
            : form.IsAsset ? Content.All<Asset>().Where(form.Type.IsInstanceOfType).Select(asset => asset.Name).Order()
            : [];
        var word = text[(text.LastIndexOfAny([' ', ',', '[']) + 1)..];
        return names.Where(name => name.Contains(word, StringComparison.OrdinalIgnoreCase));
    }

    /// <summary>Whether values of a type can be typed at all.</summary>
    public static bool CanRead(Type type) => !type.IsByRef && !type.IsPointer && type != typeof(object) && !typeof(Delegate).IsAssignableFrom(type)
        && Form.Of(type) is { Kind: not (FormKind.GRAPH or FormKind.EVENT) };
}
