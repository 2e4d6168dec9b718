using System.Text;
using Raylib_cs;

namespace ENGINE.DRAWING;

/// <summary>
/// A program of the graphics card, from the files in `shaders`. Matrices go there as they are, so shaders
/// multiply them as this code does: the vector comes first.
/// </summary>
sealed unsafe class Shader
{
    readonly uint _program;
    readonly Dictionary<string, int> _places = [];

    /// <summary>The traits are names that the shader's code asks for.</summary>
    public Shader(string vertex, string fragment, params string[] traits)
    {
        fixed (byte* vertexCode = Read(vertex, traits))
        fixed (byte* fragmentCode = Read(fragment, traits))
            _program = Rlgl.LoadShaderCode((sbyte*)vertexCode, (sbyte*)fragmentCode);
        if (_program == 0 || _program == Rlgl.GetShaderIdDefault())
            throw new InvalidOperationException($"The shader {vertex} with {fragment} can't be used here.");
    }

    public void Use() => Rlgl.EnableShader(_program);

    public void Set(string name, int value) => Set(name, &value, ShaderUniformDataType.Int, 1);
    public void Set(string name, float value) => Set(name, &value, ShaderUniformDataType.Float, 1);
    public void Set(string name, Vector2 value) => Set(name, &value, ShaderUniformDataType.Vec2, 1);
    public void Set(string name, Vector3 value) => Set(name, &value, ShaderUniformDataType.Vec3, 1);
    public void Set(string name, Vector4 value) => Set(name, &value, ShaderUniformDataType.Vec4, 1);

    public void Set(string name, ReadOnlySpan<Vector4> values)
    {
        if (values.Length > 0)
            fixed (Vector4* first = values)
                Set(name, first, ShaderUniformDataType.Vec4, values.Length);
    }

    public void Set(string name, in Matrix4x4 value) => Rlgl.SetUniformMatrix(PlaceOf(name), value);

    /// <summary>Binds a texture to one of the card's slots and names it for the shader.</summary>
    public void Set(string name, uint texture, int slot)
    {
        Set(name, &slot, ShaderUniformDataType.Int, 1);
        Rlgl.ActiveTextureSlot(slot);
        Rlgl.EnableTexture(texture);
        Rlgl.ActiveTextureSlot(0);
    }

    void Set(string name, void* value, ShaderUniformDataType type, int count) =>
        Rlgl.SetUniform(PlaceOf(name), value, (int)type, count);

    int PlaceOf(string name)
    {
        if (_places.TryGetValue(name, out var place))
            return place;
        fixed (byte* text = Encoding.UTF8.GetBytes(name + '\0'))
            return _places[name] = Rlgl.GetLocationUniform(_program, (sbyte*)text);
    }

    static byte[] Read(string file, string[] traits) =>
        Encoding.UTF8.GetBytes($"#version 330\n{string.Concat(traits.Select(trait => $"#define {trait}\n"))}{Text(file)}\0");

    /// <summary>A line "#include FILE" stands for that file.</summary>
    static string Text(string file)
    {
        using var stream = typeof(Shader).Assembly.GetManifestResourceStream(file)
            ?? throw new FileNotFoundException($"There is no shader {file}.");
        var text = new StringBuilder();
        foreach (var line in new StreamReader(stream).ReadToEnd().Split('\n'))
            text.Append(line.StartsWith("#include ", StringComparison.Ordinal) ? Text(line[9..].Trim()) : line).Append('\n');
        return text.ToString();
    }
}
