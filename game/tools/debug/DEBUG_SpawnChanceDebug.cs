using ENGINE;

namespace GAME.DEBUG;

/// <summary>Rolls a chance many times over, to see what it comes to.</summary>
public sealed class DEBUG_SpawnChanceDebug : SceneComponent
{
    float _spawnChance;

    /// <summary>So many sides has the die.</summary>
    int _modValue = 100;
    int _sequanceCount = 100;
    int _seed = 123;

    public List<int> resultChances = [];

    public bool IsChance(float chanceValue)
    {
        var roll = GameRandom.GetInt(0, _modValue);
        resultChances.Add(roll);
        return Holds(chanceValue, roll);
    }

    public void InvokeChance(int i) => IsChance(_spawnChance);

    /// <summary>From here on chance falls as it always does after this number.</summary>
    public void InitSeed() => GameRandom.Init(_seed);

    public void InvokeSequance()
    {
        resultChances.Clear();
        for (var i = 0; i < _sequanceCount; i++)
            IsChance(_spawnChance);
        var (all, positive) = (resultChances.Count, resultChances.Count(roll => Holds(_spawnChance, roll)));
        var percent = all == 0 ? 0 : 100f * positive / all;
        Log.Info($"Chance: {_spawnChance} - Positive/Negative: {positive} ({percent}%)/{all - positive} ({100 - percent}%)");
    }

    bool Holds(float chanceValue, int roll) => Math.Abs(chanceValue) * _modValue >= roll;
}
