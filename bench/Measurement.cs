using System.Diagnostics;
using ENGINE.CONTENT;

namespace BENCH;

/// <summary>One line of the table: a piece of our work beside the same done with the bare library.</summary>
abstract class Measurement
{
    static readonly TimeSpan _warmUp = TimeSpan.FromSeconds(1);

    public abstract string Name { get; }

    /// <summary>How many times the bare library's time we allow ourselves, or how much time at all.</summary>
    public abstract string Aim { get; }

    /// <summary>How many pieces of work one call does.</summary>
    public abstract int Pieces { get; }

    protected virtual int Rounds => 40;

    public abstract void Ours();

    /// <summary>Nothing where no library does the like.</summary>
    public virtual void Bare() { }
    public virtual bool HasBare => true;

    /// <summary>Both take turns, and the best round of each counts, so that a busy machine spoils neither.</summary>
    public virtual Figures Run()
    {
        Action work = Ours, same = Bare;
        // What runs often is compiled anew after a while, as it is in a game that has been played for a second.
        for (var start = Stopwatch.GetTimestamp(); Stopwatch.GetElapsedTime(start) < _warmUp;)
        {
            work();
            same();
        }
        var (ours, bare, garbage) = (double.MaxValue, double.MaxValue, long.MaxValue);
        for (var i = 0; i < Rounds; i++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            ours = Math.Min(ours, Time(work));
            garbage = Math.Min(garbage, GC.GetAllocatedBytesForCurrentThread() - before);
            bare = Math.Min(bare, Time(same));
        }
        return new Figures(ours / Pieces, bare / Pieces, garbage);
    }

    /// <summary>Measures the game as it is played.</summary>
    protected static void TakeContent()
    {
        foreach (var problem in Content.Load(Content.FindFolder()))
            throw new InvalidDataException(problem.ToString());
    }

    static double Time(Action work)
    {
        var start = Stopwatch.GetTimestamp();
        work();
        return Stopwatch.GetElapsedTime(start).TotalMicroseconds;
    }
}

/// <summary>Microseconds for one piece of work, and the bytes of a whole round.</summary>
readonly record struct Figures(double Ours, double Bare, long Garbage);
