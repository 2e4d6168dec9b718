using ENGINE;
using ENGINE.CONTENT;

namespace GAME.PRESENTATION.WORLD;

/// <summary>Plays one of several sounds every now and then, until it is switched off.</summary>
public sealed class RandomSoundSelector : SceneComponent, IChecked
{
    WorldSoundEffect _worldSoundEffect = null!;
    float _delayTime = 10;
    List<SoundSO> _soundSOList = [];

    protected override void OnStart() => _ = Run();

    async Work Run()
    {
        while (_soundSOList.Count > 0)
        {
            _worldSoundEffect.Play(_soundSOList[GameRandom.GetInt(0, _soundSOList.Count)]);
            await WhileActive.Seconds(_delayTime);
        }
    }

    void IChecked.Check(Problems problems)
    {
        if (_soundSOList.Count == 0)
            problems.Add("RandomSoundSelector wants a soundSOList to choose from");
    }
}
