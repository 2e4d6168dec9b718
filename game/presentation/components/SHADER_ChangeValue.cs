/*
 * Turns the parameter's name into a hash once, in OnCreate, and writes numbers to the renderer's
 * material under it; a name changed later has no effect on the stored hash.
 */
using ENGINE;
using ENGINE.DRAWING;

namespace GAME.PRESENTATION.COMPONENTS;

/// <summary>Changes a number of one renderer's own material, such as its glow.</summary>
public sealed class SHADER_ChangeValue : SceneComponent
{
    SceneRenderer? _renderer;
    string _shaderParameterID = "";
    float _value;

    [NonSerialized] int _shaderHashID;

    public void Invoke() => Invoke(_value);
    public void Invoke(float value) => SetShaderHashValue(_shaderHashID, value);
    public void SetShaderValue(float value) => Invoke(value);
    /// <summary>
    /// Takes any hash, not just the stored one, and does nothing without a renderer.
    /// </summary>
    public void SetShaderHashValue(int hashID, float value) => _renderer?.Material.SetFloat(hashID, value);

    protected override void OnCreate() => _shaderHashID = NameHash.Of(_shaderParameterID);
}
