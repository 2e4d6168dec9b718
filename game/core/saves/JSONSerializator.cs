/*
 * Turns objects into JSON text and back through one shared set of options, whose resolver calls
 * PutFieldsFirst for each type it describes; failed reading is logged, failed writing throws.
 */
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;
using ENGINE;

namespace GAME.CORE.SAVES;

/// <summary>Objects as compact JSON: their public members by name, fields before properties, and nothing left out.</summary>
public static class JSONSerializator
{
    /// <summary>
    /// NaN and the infinities are written as quoted names such as "NaN"; without that handling,
    /// they would throw.
    /// </summary>
    static readonly JsonSerializerOptions _format = new()
    {
        IncludeFields = true,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals,
        // A list that the constructor made is filled, also behind a property that only reads.
        PreferredObjectCreationHandling = JsonObjectCreationHandling.Populate,
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { PutFieldsFirst } },
    };

    public static string SerializeData(object? data) => JsonSerializer.Serialize(data, _format);

    /// <summary>
    /// Malformed or null text gives default, so for an int "abc" yields 0, just as a real 0 does.
    /// </summary>
    public static T? DeserializeData<T>(string data)
    {
        try
        {
            return JsonSerializer.Deserialize<T>(data, _format);
        }
        catch (Exception failure) when (failure is JsonException or NotSupportedException or ArgumentNullException)
        {
            Log.Error($"JSON Utils: Deserialization -> {failure.Message}");
            return default;
        }
    }

    static void PutFieldsFirst(JsonTypeInfo type)
    {
        if (type.Kind != JsonTypeInfoKind.Object)
            return;
        // False sorts before true and the sort is stable: property A, field b, property C become
        // b, A, C. ToArray must run before Clear, or the lazy query would find nothing.
        var members = type.Properties.OrderBy(member => member.AttributeProvider is System.Reflection.PropertyInfo).ToArray();
        type.Properties.Clear();
        foreach (var member in members)
            type.Properties.Add(member);
    }
}
