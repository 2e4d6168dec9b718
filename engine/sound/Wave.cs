namespace ENGINE.SOUND;

/// <summary>What makes a layer's sound. The last three are struck: they ring by themselves, and each note runs out.</summary>
public enum Wave { SINE, TRIANGLE, SAW, SQUARE, NOISE, STRING, WOOD, BELL }
