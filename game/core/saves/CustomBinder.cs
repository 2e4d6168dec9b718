using System.Runtime.Serialization;

namespace GAME.CORE.SAVES;

/// <summary>Finds the game's own record for a class of the server, of which only the simple name counts.</summary>
public sealed class CustomBinder : SerializationBinder
{
    const string Records = "GAME.NET.";

    public override Type? BindToType(string assemblyName, string typeName) =>
        typeof(CustomBinder).Assembly.GetType(Records + GetTypeName(typeName)) ?? typeof(CustomBinder).Assembly.GetType(typeName);

    public static string GetTypeName(string typeName) => typeName[(typeName.LastIndexOf('.') + 1)..];
}
