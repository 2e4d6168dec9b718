using ENGINE;
using ENGINE.CANVAS;

namespace GAME.PRESENTATION.WORLD;

/// <summary>Makes the button beside it heard.</summary>
public sealed class SoundButton : SceneComponent
{
    SoundSO? _soundSO;

    protected override void OnCreate()
    {
        if (Object.Get<Button>() is { } button)
            button.OnClickEvent.Raised += () => SoundEngine.PlaySound(_soundSO, false);
    }
}
