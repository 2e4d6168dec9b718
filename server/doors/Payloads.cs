using System.Buffers;
using System.Buffers.Text;
using System.Collections.Concurrent;
using System.Runtime.Serialization;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using SERIALIZATION;

namespace SERVER;

/// <summary>Records as text and back: object graphs, in which only the simple names of classes count, and JSON.</summary>
public static class Payloads
{
    /// <summary>A fraction as far as there is one, and no zone: there is one clock.</summary>
    public const string TimeFormat = "yyyy-MM-ddTHH:mm:ss.FFFFFFF";

    public static readonly JavaScriptEncoder Letters = JavaScriptEncoder.UnsafeRelaxedJsonEscaping;

    static readonly Forms _forms = new();
    static readonly ConcurrentDictionary<Type, AdmittedTypes> _admitted = new();
    static readonly JsonSerializerOptions _json = new() { IncludeFields = true, Encoder = Letters, Converters = { new PlainTime() } };

    public static string Graph(object record) => Convert.ToBase64String(new GraphFormatter(_forms).Serialize(record));

    /// <summary>Reads that record and no other. What can't be read is refused.</summary>
    public static T FromGraph<T>(string? text) where T : class => FromGraph<T>(Encoding.UTF8.GetBytes(text ?? ""));

    /// <summary>The same from the text's bytes, which are used up.</summary>
    public static T FromGraph<T>(Span<byte> text) where T : class
    {
        if (Base64.DecodeFromUtf8InPlace(text, out var count) != OperationStatus.Done)
            throw new Refusal(Refusal.Unknown);
        try
        {
            var formatter = new GraphFormatter(_forms) { Binder = new SimpleNames() };
            return (T)formatter.Deserialize(text[..count].ToArray(), _admitted.GetOrAdd(typeof(T), AdmittedTypes.ReachableFrom(typeof(T))), typeof(T));
        }
        catch (Exception failure) when (failure is FormatException or SerializationException or InvalidOperationException or ArgumentException or IOException or NotSupportedException)
        {
            throw new Refusal(Refusal.Unknown);
        }
    }

    public static string Json(object? record) => JsonSerializer.Serialize(record, _json);

    public static T FromJson<T>(string? text) where T : class => FromJson<T>(Encoding.UTF8.GetBytes(text ?? ""));

    public static T FromJson<T>(ReadOnlySpan<byte> text) where T : class
    {
        try
        {
            return JsonSerializer.Deserialize<T>(text, _json) ?? throw new Refusal(Refusal.Unknown);
        }
        catch (JsonException)
        {
            throw new Refusal(Refusal.Unknown);
        }
    }

    /// <summary>Whatever a class is called in full: it means ours of the same simple name.</summary>
    sealed class SimpleNames : SerializationBinder
    {
        public override Type? BindToType(string assemblyName, string typeName) =>
            typeof(Payloads).Assembly.GetType($"{nameof(SERVER)}.{typeName[(typeName.LastIndexOf('.') + 1)..]}");
    }

    /// <summary>Times as they are written; a zone behind one changes nothing.</summary>
    sealed class PlainTime : JsonConverter<DateTime>
    {
        public override DateTime Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) => reader.GetDateTimeOffset().DateTime;
        public override void Write(Utf8JsonWriter writer, DateTime value, JsonSerializerOptions options) => writer.WriteStringValue(value.ToString(TimeFormat));
    }
}
