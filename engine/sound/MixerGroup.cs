namespace ENGINE.SOUND;

/// <summary>Sounds that share one volume setting.</summary>
public enum MixerGroup { SOUND, MUSIC }
