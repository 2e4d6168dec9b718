using ENGINE;

namespace GAME.WINDOWS;

/// <summary>Base of what sets a volume, in decibels; heard at once.</summary>
public abstract class VolumePanel : SceneComponent
{
    public SceneEvent<float> OnInitValueEvent = new();

    protected abstract float Volume { get; set; }

    public float GetValue() => Volume;

    public void SetVolume(float value)
    {
        Volume = value;
        SoundEngine.ChangeSettings();
    }

    protected override void OnStart() => OnInitValueEvent.Invoke(GetValue());
}
