using ENGINE.DRAWING;

namespace GAME.RPG.GROUPS;

/// <summary>A group of things, maybe within a larger one.</summary>
public sealed class GroupSO : LocalizationSO
{
    Sprite? _icon;
    GroupSO? _parent;

    public Sprite? Icon => _icon;
    public GroupSO? Parent => _parent;

    /// <summary>The other is this group or lies below it; none lies below everything.</summary>
    public bool InHierarchy(GroupSO? group)
    {
        var visited = new HashSet<GroupSO>();
        for (var at = group; at is not null && visited.Add(at); at = at._parent)
            if (IsEqual(at, this))
                return true;
        return group is null;
    }
}
