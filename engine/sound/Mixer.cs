using System.Runtime.InteropServices;

namespace ENGINE.SOUND;

/// <summary>
/// Mixes all that sounds into the device, which asks for frames from its own thread. Without a device, sounds
/// go on in the world's time, unheard.
/// </summary>
public static class Mixer
{
    /// <summary>Frames a second.</summary>
    public const int Rate = 48000;

    /// <summary>The volumes that can be set, in decibels.</summary>
    public const string MasterVolume = "MasterVolume", MusicVolume = "MusicVolume", SoundVolume = "SoundVolume";

    /// <summary>Below that hardly anything is heard: from here down it is silence, so that a setting has no dead half.</summary>
    public const float Silence = -30;

    /// <summary>Sounds are recorded so loud that their usual setting of +20 leaves them as they are.</summary>
    const float SoundBase = -20;

    const int MostHeard = 48, Block = 512, MillisecondsToFade = 100;

    static readonly Lock _gate = new();
    static readonly List<Voice> _voices = [];
    static readonly Stack<Voice> _idle = [];
    static readonly Limiter _limiter = new();
    static readonly Vector2[] _roomHears = new Vector2[Block];
    static readonly Dictionary<string, float> _volumes = [];
    static readonly float[] _gains = new float[2];
    static readonly Comparison<Voice> _byImportance = static (a, b) =>
        (a.Source.Priority, -a.Ears.LengthSquared(), a.Number).CompareTo((b.Source.Priority, -b.Ears.LengthSquared(), b.Number));

    static Room _room = new(1.4f);
    static int _roomRings, _begun;
    static float _presence = 1;

    static Mixer()
    {
        World.Resetting += Reset;
        Reset();
    }

    /// <summary>All that sounds fades at once, and goes on from there later.</summary>
    internal static bool IsPaused { get; set; }

    public static float GetVolume(string parameter) => _volumes.GetValueOrDefault(parameter, Silence);

    /// <summary>Sets one of the volumes; heard from the next frame on.</summary>
    public static void SetVolume(string parameter, float decibels)
    {
        if (!_volumes.ContainsKey(parameter))
        {
            Log.Warning($"The mixer has no volume {parameter}");
            return;
        }
        _volumes[parameter] = decibels;
        var master = GainOf(GetVolume(MasterVolume));
        _gains[(int)MixerGroup.SOUND] = master * GainOf(GetVolume(SoundVolume), SoundBase);
        _gains[(int)MixerGroup.MUSIC] = master * GainOf(GetVolume(MusicVolume));
    }

    /// <summary>Moves everything by the seconds of a frame: where it is heard from, what has ended.</summary>
    public static void Step(float seconds)
    {
        Listener.Step(seconds);
        lock (_gate)
        {
            foreach (var voice in _voices)
            {
                voice.Source.Direct(voice, seconds);
                if (!SoundDevice.IsOpen)
                    voice.Skip(seconds * (double)Rate);
            }
            ClearEnded();
            ChooseHeard();
        }
    }

    /// <summary>Mixes the next frames, left and right in turn. The device calls this.</summary>
    public static void Render(Span<float> samples)
    {
        var frames = MemoryMarshal.Cast<float, Vector2>(samples);
        frames.Clear();
        for (; frames.Length > 0 && !(IsPaused && _presence == 0); frames = frames[Math.Min(Block, frames.Length)..])
            lock (_gate)
                MixBlock(frames[..Math.Min(Block, frames.Length)]);
    }

    /// <summary>Does what holds up all of the program. What sounds fades before, or it would be cut off.</summary>
    public static void HushFor(Action deed)
    {
        IsPaused = true;
        for (var begun = Environment.TickCount64; SoundDevice.IsOpen && _presence > 0 && Environment.TickCount64 - begun < MillisecondsToFade;)
            Thread.Sleep(1);
        deed();
        IsPaused = false;
    }

    internal static float GainOf(MixerGroup group) => _gains[(int)group];

    internal static void Begin(AudioSource source, Sound sound, bool loops, bool isOnce)
    {
        lock (_gate)
        {
            var voice = _idle.Count > 0 ? _idle.Pop() : new Voice();
            voice.Begin(source, sound, loops, isOnce, ++_begun);
            source.Direct(voice, 0);
            _voices.Add(voice);
        }
    }

    internal static bool IsPlaying(AudioSource source)
    {
        foreach (var voice in _voices)
            if (voice.Source == source && voice.IsPlaying)
                return true;
        return false;
    }

    /// <summary>Fades the source's sounds out, within one block at least, so that nothing clicks.</summary>
    internal static void Stop(AudioSource source, bool alsoOnce)
    {
        lock (_gate)
            foreach (var voice in _voices)
                if (voice.Source == source && (alsoOnce || !voice.IsOnce))
                    voice.IsStopping = true;
    }

    static void MixBlock(Span<Vector2> frames)
    {
        var heard = _roomHears.AsSpan(0, frames.Length);
        heard.Clear();
        foreach (var voice in _voices)
            if (!voice.IsOver)
            {
                voice.Mix(frames, heard);
                if (voice.Room > 0)
                    _roomRings = Rate * 2;
            }
        if (_roomRings > 0)
            for (var i = 0; i < frames.Length; i++)
                frames[i] += _room.Answer(heard[i]);
        _roomRings = Math.Max(0, _roomRings - frames.Length);
        _limiter.Run(frames);
        var (presence, before) = (IsPaused ? 0 : 1, _presence);
        for (var i = 0; presence != before && i < frames.Length; i++)
            frames[i] *= before + (presence - before) * i / frames.Length;
        _presence = presence;
    }

    static void ClearEnded()
    {
        var kept = 0;
        for (var i = 0; i < _voices.Count; i++)
            if (_voices[i].IsOver)
            {
                _voices[i].Rest();
                _idle.Push(_voices[i]);
            }
            else
                _voices[kept++] = _voices[i];
        _voices.RemoveRange(kept, _voices.Count - kept);
    }

    /// <summary>Where too much sounds at once, the least important goes on unheard.</summary>
    static void ChooseHeard()
    {
        if (_voices.Count > MostHeard)
            _voices.Sort(_byImportance);
        for (var i = 0; i < _voices.Count; i++)
            _voices[i].IsHeard = i < MostHeard;
    }

    static float GainOf(float decibels, float offset = 0) => decibels + offset <= Silence ? 0 : MathF.Pow(10, (decibels + offset) / 20);

    static void Reset()
    {
        lock (_gate)
        {
            _voices.Clear();
            _limiter.Reset();
            (_room, _roomRings, IsPaused, _presence) = (new Room(1.4f), 0, false, 1);
        }
        Listener.Reset();
        (_volumes[MasterVolume], _volumes[MusicVolume], _volumes[SoundVolume]) = (0, -10, 20);
        SetVolume(MasterVolume, 0);
    }
}
