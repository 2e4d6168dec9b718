namespace ENGINE.ANIMATION;

/// <summary>A component that hears the moments of the clips which play on its own object.</summary>
public interface IClipListener
{
    void OnAction(int index);
    void OnSound(int index);
    void OnVFX(int index);
}
