namespace ENGINE.SOUND;

/// <summary>Repeats what it hears, each time softer and duller, and crossing from side to side.</summary>
sealed class Echo(Vector2 recipe)
{
    readonly Vector2[] _line = new Vector2[Math.Max(1, (int)(recipe.X * Mixer.Rate))];
    readonly float _level = Math.Clamp(recipe.Y, 0, 0.95f);
    Vector2 _dull;
    int _at;

    /// <summary>Seconds until the repeats can't be heard.</summary>
    public static float LengthOf(Vector2 recipe) =>
        recipe.X <= 0 || recipe.Y <= 0 ? 0 : recipe.X * MathF.Ceiling(MathF.Log(0.003f) / MathF.Log(Math.Clamp(recipe.Y, 0.001f, 0.95f)));

    public Vector2 Answer(Vector2 heard)
    {
        var answer = _line[_at];
        _dull += (new Vector2(answer.Y, answer.X) - _dull) * 0.35f;
        _line[_at] = (heard + _dull) * _level;
        _at = (_at + 1) % _line.Length;
        return answer;
    }
}
