using Jitter2.Dynamics;

namespace ENGINE.PHYSICS;

/// <summary>The world's axes along and about which a body never moves by itself.</summary>
[Flags]
public enum MotionLocks
{
    NONE = 0,
    MOVE_X = 1,
    MOVE_Y = 2,
    MOVE_Z = 4,
    TURN_X = 8,
    TURN_Y = 16,
    TURN_Z = 32,

    MOVE = MOVE_X | MOVE_Y | MOVE_Z,

    /// <summary>Never tips over: whoever walks.</summary>
    TURN = TURN_X | TURN_Y | TURN_Z,

    /// <summary>Moves in the picture's plane, x and y, and turns only within it.</summary>
    FLAT = MOVE_Z | TURN_X | TURN_Y,
}

static class MotionLocksExtensions
{
    /// <summary>HasFlag leaves garbage until it has run often enough to be compiled for good.</summary>
    public static bool Hold(this MotionLocks locks, MotionLocks all) => (locks & all) == all;

    public static MotionAxes Free(this MotionLocks locks) => MotionAxes.All
        & ~(locks.Hold(MotionLocks.MOVE_X) ? MotionAxes.LinearX : 0)
        & ~(locks.Hold(MotionLocks.MOVE_Y) ? MotionAxes.LinearY : 0)
        & ~(locks.Hold(MotionLocks.MOVE_Z) ? MotionAxes.LinearZ : 0)
        & ~(locks.Hold(MotionLocks.TURN_X) ? MotionAxes.AngularX : 0)
        & ~(locks.Hold(MotionLocks.TURN_Y) ? MotionAxes.AngularY : 0)
        & ~(locks.Hold(MotionLocks.TURN_Z) ? MotionAxes.AngularZ : 0);
}
