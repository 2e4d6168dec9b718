namespace ENGINE.PHYSICS;

/// <summary>What a push means: spread over time or at once, and whether heavy bodies feel it less.</summary>
public enum ForceMode
{
    /// <summary>For this step; mass counts.</summary>
    FORCE = 0,

    /// <summary>For this step; mass does not count.</summary>
    ACCELERATION = 1,

    /// <summary>At once; mass counts.</summary>
    IMPULSE = 2,

    /// <summary>At once; mass does not count.</summary>
    VELOCITY_CHANGE = 3,
}
