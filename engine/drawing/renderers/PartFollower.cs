using ENGINE.CONTENT;
using ENGINE.PHYSICS;

namespace ENGINE.DRAWING;

/// <summary>
/// Keeps its object on a moving part of a model: a sword in a hand, a lamp on a pole. The model is above it, or anywhere
/// on the same <see cref="RigidBody"/>: looks come and go beside what is held.
/// </summary>
public sealed class PartFollower : SceneComponent, IChecked
{
    /// <summary>The part's path, like "/Hips/Torso/ArmR".</summary>
    string _part = "";

    /// <summary>From the part, in its own axes.</summary>
    Vector3 _offset;
    Quaternion _rotation;

    static readonly List<MeshRenderer> _models = [];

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
        if (Find() is null && Object.Parent?.GetAbove<MeshRenderer>() is { Model: { } model } body)
            problems.Add($"{model} has no part {_part} to follow{Closest.Choice(_part, body.PartNames)}");
    }

    protected override void OnEnable() => Follow();
    protected override void OnLateUpdate() => Follow();

    void Follow()
    {
        if (_body is not { IsGone: false } || _body.Model != _model)
        {
            _body = Find();
            _model = _body?.Model;
            _number = _body?.FindPart(_part) ?? -1;
        }
        if (_body is null || _number < 0 || !Matrix4x4.Decompose(_body.PlaceOf(_number), out _, out var rotation, out _))
            return;
        Object.Position = Vector3.Transform(_offset, _body.PlaceOf(_number));
        Object.Rotation = rotation * (_rotation == default ? Quaternion.Identity : _rotation);
    }

    MeshRenderer? Find()
    {
        if (Object.Parent?.GetAbove<MeshRenderer>() is { } above && above.FindPart(_part) >= 0)
            return above;
        Object.GetAbove<RigidBody>()?.Object.GetAllBelow(_models);
        var beside = _models.Find(model => model.FindPart(_part) >= 0);
        _models.Clear();
        return beside;
    }
}
