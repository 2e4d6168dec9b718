using ENGINE;
using ENGINE.INPUT;

namespace BENCH.FRAME;

/// <summary>A player's first minute. It has to be measured first, since everything happens for the first time there.</summary>
sealed class FirstMinute : LongestFrame
{
    public override string Name => "longest frame of the first minute";

    public override void Ours()
    {
        TakeContent();
        var compilation = EarlyCompilation.Begin();
        Enter("START", "TITLE");
        compilation.Join();    // the player looks at the title meanwhile
        Tap(Key.ENTER);
        Hold(Key.W, 4);
        for (var entry = 1; entry <= 4; entry++)
        {
            Tap(Key.ESCAPE);
            for (var i = 0; i < entry; i++)
                Tap(Key.DOWN);
            Tap(Key.ENTER);
            Tap(Key.ESCAPE);
            Tap(Key.ESCAPE);
        }
        Enter("QUARRY", "QUARRY");
        Hold(Key.W, 10);
    }
}
