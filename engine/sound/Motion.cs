namespace ENGINE.SOUND;

/// <summary>How something moves, told from where it was seen; a jump is no movement.</summary>
readonly record struct Motion(bool IsSeen, Vector3 Position, Vector3 Velocity)
{
    const float Fastest = 80, Follow = 0.25f;

    public Motion To(Vector3 position, float seconds)
    {
        if (!IsSeen || seconds <= 0)
            return new Motion(true, position, Velocity);
        var velocity = (position - Position) / seconds;
        return new Motion(true, position, velocity.Length() > Fastest ? Vector3.Zero : Vector3.Lerp(Velocity, velocity, Follow));
    }
}
