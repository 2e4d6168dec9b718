namespace GAME.CORE.STATE;

/// <summary>What becomes of a progress flag at a place that names it.</summary>
[Flags]
public enum KeyPointUse
{
    ASKED = 1,
    SET = 2,
    REMOVED = 4,
    ANYTHING = ASKED | SET | REMOVED,
}

/// <summary>A part of the content that names progress flags and says what for. Of all others anything is believed.</summary>
public interface IKeyPointUser
{
    KeyPointUse UseOf(KeyPointSO keyPointSO);
}
