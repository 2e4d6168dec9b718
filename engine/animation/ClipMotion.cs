using System.Runtime.CompilerServices;

namespace ENGINE.ANIMATION;

/// <summary>What is worked out once from a clip, for all who play it.</summary>
sealed class ClipMotion
{
    static readonly ConditionalWeakTable<Clip, ClipMotion> _known = [];

    ClipMotion(Clip clip)
    {
        Length = clip.length > 0 ? clip.length : LastTime(clip);
        Loops = clip.loop && Length > 0;
        Tracks = [.. clip.tracks.Select(track => new Track(track, Length, clip.loop))];
        Events = [.. clip.events.Where(e => e.call is not null).OrderBy(e => e.time)];
    }

    public float Length { get; }
    public bool Loops { get; }
    public Track[] Tracks { get; }

    /// <summary>In the order of their times.</summary>
    public ClipEvent[] Events { get; }

    public static ClipMotion Of(Clip clip) => _known.GetValue(clip, static clip => new ClipMotion(clip));

    /// <summary>When the last key or event comes.</summary>
    public static float LastTime(Clip clip) => clip.tracks
        .SelectMany(track => track.at.Concat(track.scale).Select(key => key.time).Concat(track.turn.Select(key => key.time)))
        .Concat(clip.events.Select(e => e.time)).DefaultIfEmpty().Max();
}
