using ENGINE.DRAWING;

namespace ENGINE.ANIMATION;

/// <summary>
/// The parts that an animator moves, and how they stand when nothing plays: objects below its own, or parts of
/// the model that is shown there.
/// </summary>
sealed class Rig
{
    readonly SceneObject _root;
    readonly SceneObject?[] _parts;
    readonly MeshRenderer? _body;
    readonly Model? _model;
    readonly int[] _modelParts;
    readonly bool _movesModel, _lacksParts;

    public Rig(SceneObject root, IReadOnlyList<string> paths)
    {
        _root = root;
        _parts = [.. paths.Select(root.Find)];
        _body = root.GetBelow<MeshRenderer>(alsoInactive: true);
        _model = _body?.Model;
        _modelParts = [.. paths.Select((path, i) => _parts[i] is null && _body is not null ? _body.FindPart(path) : -1)];
        Rest = new Pose[_parts.Length];
        for (var i = 0; i < _parts.Length; i++)
        {
            if (_parts[i] is { } part)
                Rest[i] = new Pose(part.LocalPosition, part.LocalRotation, part.LocalScale);
            else if (_modelParts[i] >= 0)
                (Rest[i], _movesModel) = (_body!.RestOf(_modelParts[i]), true);
            else
            {
                (Rest[i], _lacksParts) = (Pose.Rest, true);
                Log.Warning($"A clip moves \"{paths[i]}\", which isn't there", root);
            }
        }
    }

    public Pose[] Rest { get; }

    /// <summary>The body was taken away, changed its model, or came only now.</summary>
    public bool IsOutdated => _body is null
        ? _lacksParts && _root.GetBelow<MeshRenderer>(alsoInactive: true) is not null
        : _body.IsGone || _body.Model != _model;

    public void Show(Pose[] poses)
    {
        var body = _movesModel && _body is { IsGone: false } && _body.Model == _model ? _body.MoveParts() : [];
        for (var i = 0; i < _parts.Length; i++)
            if (_parts[i] is { } part)
                (part.LocalPosition, part.LocalRotation, part.LocalScale) = (poses[i].At, poses[i].Turn, poses[i].Scale);
            else if (_modelParts[i] >= 0 && body.Length > 0)
                body[_modelParts[i]] = poses[i];
    }
}
