namespace ENGINE.PHYSICS;

/// <summary>Whether a query finds trigger colliders.</summary>
public enum TriggerMode
{
    /// <summary>As <see cref="Physics.Triggers"/> says.</summary>
    SETTING = 0,
    IGNORE = 1,
    INCLUDE = 2,
}
