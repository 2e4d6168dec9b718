namespace ENGINE.PHYSICS;

enum PushKind { FORCE, FORCE_AT, TORQUE, EXPLOSION, SET_VELOCITY, SET_SPIN }

/// <summary>One push on a body, kept until there is one.</summary>
readonly record struct Push(PushKind Kind, Vector3 Vector, ForceMode Mode = ForceMode.FORCE, Vector3 Point = default);
