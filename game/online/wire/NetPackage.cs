using System.Text.Json.Serialization;
using ENGINE;

namespace GAME.NET;

/// <summary>The envelope of a command and of its answer.</summary>
[Serializable]
public sealed class NetPackage
{
    public string? ID;
    public string? gameID;
    public bool result;
    public string? base64data;
    public string? commandCode;
    public string? errorCode;

    /// <summary>The device's token. An answer that brings one means it to be kept.</summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)] public string? session;

    public NetPackage() { }

    public NetPackage(string? ID, string command) => (this.ID, gameID, commandCode) = (ID, App.Product, command);

    public NetPackage(string? ID, object payload, string command) : this(ID, command) => base64data = BinarySerializator.SerializeData(payload);

    /// <summary>The answer's object, if it is one of that class.</summary>
    public T? Read<T>() where T : class => base64data is null ? null : BinarySerializator.DeserializeData<T>(base64data, externalData: true);

    public T? ReadJson<T>() where T : class => base64data is null ? null : JSONSerializator.DeserializeData<T>(base64data);

    /// <summary>Whether the answer is the word True, in any letters.</summary>
    [JsonIgnore] public bool IsTrue => bool.TryParse(base64data, out var answer) && answer;

    public override string ToString() => $"ID:{ID} result: {result} BASE64: {base64data}";
}
