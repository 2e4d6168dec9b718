namespace ENGINE.INPUT;

public enum TouchPhase { BEGAN, MOVED, STATIONARY, ENDED, CANCELLED }

/// <summary>A finger on the screen, or the pointer with its left button held.</summary>
public readonly record struct Touch(Vector2 Position, Vector2 Delta, TouchPhase Phase);
