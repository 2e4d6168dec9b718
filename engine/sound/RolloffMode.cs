namespace ENGINE.SOUND;

/// <summary>How loudness falls between a sound's nearest and farthest distance: as in the open, or evenly.</summary>
public enum RolloffMode { LOGARITHMIC, LINEAR }
