using ENGINE.CONTENT;

namespace ENGINE.DRAWING;

/// <summary>Keeps its object on a moving part of the model above it: a sword in a hand, a lamp on a pole.</summary>
public sealed class PartFollower : SceneComponent, IChecked
{
    /// <summary>The part's path, like "/Hips/Torso/ArmR".</summary>
    string _part = "";

    /// <summary>From the part, in its own axes.</summary>
    Vector3 _offset;
    Quaternion _rotation;

    [NonSerialized] MeshRenderer? _body;
    [NonSerialized] Model? _model;
    [NonSerialized] int _number = -1;

    public string Part
    {
        get => _part;
        set => (_part, _body) = (value, null);
    }

    void IChecked.Check(Problems problems)
    {
        if (Object.Parent?.GetAbove<MeshRenderer>() is { Model: { } model } body && body.FindPart(_part) < 0)
            problems.Add($"{model} has no part {_part} to follow{Closest.Choice(_part, body.PartNames)}");
    }

    protected override void OnEnable() => Follow();
    protected override void OnLateUpdate() => Follow();

    void Follow()
    {
        if (_body is not { IsGone: false } || _body.Model != _model)
        {
            _body = Object.Parent?.GetAbove<MeshRenderer>();
            _model = _body?.Model;
            _number = _body?.FindPart(_part) ?? -1;
        }
        if (_body is null || _number < 0 || !Matrix4x4.Decompose(_body.PlaceOf(_number), out _, out var rotation, out _))
            return;
        Object.Position = Vector3.Transform(_offset, _body.PlaceOf(_number));
        Object.Rotation = rotation * (_rotation == default ? Quaternion.Identity : _rotation);
    }
}
