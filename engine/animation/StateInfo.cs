namespace ENGINE.ANIMATION;

/// <summary>The state that a layer is in, from the moment it is chosen.</summary>
/// <param name="Length">Seconds that a pass takes at the present speed.</param>
/// <param name="Progress">Passes played, in whole and in part.</param>
public readonly record struct StateInfo(string Name, int Hash, float Length, float Progress, bool Loops);
