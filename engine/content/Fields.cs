using System.Collections.Concurrent;
using System.Reflection;

namespace ENGINE.CONTENT;

/// <summary>A field that content may set, by the name it has there.</summary>
sealed record AuthoredField(string Name, FieldInfo Info)
{
    public Type Type => Info.FieldType;
    public Form Form { get; } = Form.Of(Info.FieldType);
    public NodeNameAttribute? NodeName { get; } = Info.GetCustomAttribute<NodeNameAttribute>();
}

/// <summary>The authored fields of a class: all that are neither static, readonly nor marked as run-time state.</summary>
sealed class Fields
{
    static readonly ConcurrentDictionary<Type, Fields> _known = new();

    readonly Dictionary<string, AuthoredField> _byName = [];

    public List<AuthoredField> All { get; } = [];

    public Type Class { get; }

    /// <summary>A node that saves remember.</summary>
    public bool NeedsName { get; }

    /// <summary>How a list of the class may be written as rows.</summary>
    public RowAttribute? Row { get; }

    /// <summary>What stands behind a row's colon by itself: the field that the class names, or the only other one.</summary>
    public AuthoredField? RowValue { get; }

    /// <summary>The field that takes the /Name entries.</summary>
    public AuthoredField? Parts { get; }

    public static Fields Of(Type type) => _known.GetOrAdd(type, static type => new Fields(type));

    public AuthoredField? this[string name] => _byName.GetValueOrDefault(name);
    public IEnumerable<string> Names => _byName.Keys;

    Fields(Type type)
    {
        Class = type;
        NeedsName = type.IsDefined(typeof(NamedAttribute));
        Row = type.GetCustomAttribute<RowAttribute>();
        var infos = InfosOf(type).FindAll(info => !info.IsDefined(typeof(UnwrittenAttribute)));
        foreach (var info in infos)
        {
            var name = NameOf(info);
            if (name[0] == '_' && !infos.Exists(other => other != info && NameOf(other) == name[1..]))
                name = name[1..];
            var field = new AuthoredField(name, info);
            All.Add(field);
            _byName[name] = field;
        }
        RowValue = Row is null ? null : Row.Value is not null ? this[Row.Value] : All.Count == 2 ? All.Find(field => field.Name != Row.Key) : null;
        Parts = All.Find(field => field.Info.IsDefined(typeof(PartsAttribute)));
    }

    /// <summary>In declared order, base classes first.</summary>
    public static List<FieldInfo> InfosOf(Type type)
    {
        var infos = new List<FieldInfo>();
        for (var at = type; at is not null && at != typeof(object) && at != typeof(ValueType); at = at.BaseType)
            infos.InsertRange(0, at
                .GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
                .Where(info => !info.IsNotSerialized && !typeof(Delegate).IsAssignableFrom(info.FieldType)
                    && (info.Name[0] == '<' ? info.Name.EndsWith("k__BackingField", StringComparison.Ordinal) : !info.IsInitOnly)));
        return infos;
    }

    static string NameOf(FieldInfo info) => info.Name[0] == '<' ? info.Name[1..info.Name.IndexOf('>')] : info.Name;
}
