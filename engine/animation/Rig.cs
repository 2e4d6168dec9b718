namespace ENGINE.ANIMATION;

/// <summary>The parts that an animator moves, and how they stand when nothing plays.</summary>
sealed class Rig
{
    readonly SceneObject?[] _parts;

    public Rig(SceneObject root, IReadOnlyList<string> paths)
    {
        _parts = [.. paths.Select(root.Find)];
        Rest = [.. _parts.Select(part => part is null ? Pose.Rest : new Pose(part.LocalPosition, part.LocalRotation, part.LocalScale))];
        for (var i = 0; i < _parts.Length; i++)
            if (_parts[i] is null)
                Log.Warning($"A clip moves \"{paths[i]}\", which isn't there", root);
    }

    public Pose[] Rest { get; }

    public void Show(Pose[] poses)
    {
        for (var i = 0; i < _parts.Length; i++)
            if (_parts[i] is { } part)
                (part.LocalPosition, part.LocalRotation, part.LocalScale) = (poses[i].At, poses[i].Turn, poses[i].Scale);
    }
}
