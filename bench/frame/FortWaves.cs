using ENGINE.INPUT;
using GAME.RPG.PARAMETERS;
using GAME.RPG.UNIT;

namespace BENCH.FRAME;

/// <summary>All waves of the fort, against somebody whom they can't fell. It follows the first minute, as it does for players.</summary>
sealed class FortWaves : LongestFrame
{
    public override string Name => "longest frame of the fort";

    public override void Ours()
    {
        TakeContent();
        Enter("FORT", "FORT");
        Play(1);
        var stats = Units.Instance.CurrentUnit!.Stats;
        stats.SetBase(BaseParameterType.HEALTH, 20000);
        stats.SetCurrent(BaseParameterType.HEALTH, 20000);
        stats.SetBase(BaseParameterType.SLASH_DAMAGE, 20);
        Hold(Key.W, 5);
        Hold(Key.F, 150);
    }
}
