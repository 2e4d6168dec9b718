namespace ENGINE.SOUND;

/// <summary>One strike of a layer, with all that chance decides drawn.</summary>
readonly record struct Strike(SoundLayer Layer, float Time, float Hold, float Fade, float Pitch, float Level, float Pan, uint Seed)
{
    public float End => Time + Layer.attack + Hold + Fade;
}

/// <summary>A recipe written out: every strike with its time, and how long the whole is.</summary>
sealed class Score
{
    const float Longest = 600, ShortestWait = 0.001f;
    const int MostStrikes = 20000;

    public List<Strike> Strikes { get; } = [];

    /// <summary>In seconds, with the last echo; a loop is as long as one round.</summary>
    public float Length { get; }

    Score(Sound sound)
    {
        var beat = 60 / sound.tempo;
        var span = sound.length;
        if (span <= 0)
            foreach (var layer in sound.layers)
                span = MathF.Max(span, Melody.Read(layer.notes).Steps * layer.step * beat);
        span = MathF.Min(span, Longest);
        for (var i = 0; i < sound.layers.Count; i++)
            Write(sound.layers[i], Dice.Of(sound.Name, i), span, beat, sound.loop);
        Length = span;
        if (!sound.loop && sound.length <= 0)
            Length = Strikes.Select(strike => strike.End).DefaultIfEmpty().Max() + (sound.room > 0 ? sound.roomLength : 0) + Echo.LengthOf(sound.echo);
    }

    /// <summary>More than anybody means to hear, like after a slip in a number.</summary>
    public bool IsEndless => Strikes.Count >= MostStrikes || Length > Longest || Strikes.Exists(strike => strike.End > 2 * Longest);

    public static Score Of(Sound sound) => new(sound);

    void Write(SoundLayer layer, Dice dice, float span, float beat, bool loop)
    {
        if (layer.notes.Count > 0)
        {
            WriteNotes(layer, ref dice, span, beat);
            return;
        }
        var start = dice.From(layer.at);
        do
        {
            var time = start;
            for (var left = MathF.Round(dice.From(layer.times)); left > 0 && Strikes.Count < MostStrikes; left--)
            {
                var hold = dice.From(layer.hold);
                Add(layer, ref dice, time, loop && hold >= span ? span : hold, dice.From(layer.pitch));
                time += MathF.Max(ShortestWait, dice.From(layer.gap));
            }
            start += MathF.Max(ShortestWait, dice.From(layer.every));
        }
        while (layer.every.Max > 0 && start < span && Strikes.Count < MostStrikes);
    }

    void WriteNotes(SoundLayer layer, ref Dice dice, float span, float beat)
    {
        var melody = Melody.Read(layer.notes);
        var step = MathF.Max(ShortestWait, layer.step * beat);
        var isStruck = layer.wave >= Wave.STRING;
        for (var start = dice.From(layer.at); melody.Steps > 0 && start < span - step / 2 && Strikes.Count < MostStrikes; start += melody.Steps * step)
            foreach (var note in melody.Notes)
            {
                var time = start + note.Step * step + dice.From(layer.late);
                if (dice.Share() < layer.chance && time < span)
                    Add(layer, ref dice, time, isStruck ? 0 : MathF.Max(0, note.Steps * step - layer.attack), note.Pitch);
            }
    }

    void Add(SoundLayer layer, ref Dice dice, float time, float hold, float pitch)
    {
        var strike = new Strike(layer, time, hold, dice.From(layer.fade), pitch, dice.From(layer.level), dice.From(layer.pan), dice.Next());
        if (layer.chorus <= 0)
        {
            Strikes.Add(strike);
            return;
        }
        var apart = MathF.Pow(2, layer.chorus / 24);
        Strikes.Add(strike with { Pitch = pitch / apart, Level = strike.Level * 0.7f, Pan = strike.Pan - 0.7f });
        Strikes.Add(strike with { Pitch = pitch * apart, Level = strike.Level * 0.7f, Pan = strike.Pan + 0.7f, Seed = dice.Next() });
    }
}
