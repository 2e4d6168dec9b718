using System.Collections.Concurrent;
using System.Reflection;

namespace ENGINE.CONTENT;

/// <summary>Knows what a class can't do without: graphs, and fields that are declared to hold something but hold nothing by themselves.</summary>
static class Required
{
    static readonly ConcurrentDictionary<Type, AuthoredField[]> _known = new();

    /// <summary>The fields of a new object that are left to the content.</summary>
    public static AuthoredField[] Of(object made) => _known.GetOrAdd(made.GetType(), static (type, made) =>
        [.. Fields.Of(type).All.Where(field => field.Info.GetValue(made) is null
            && (field.Form.Kind == FormKind.GRAPH || new NullabilityInfoContext().Create(field.Info).WriteState != NullabilityState.Nullable))], made);
}
