namespace ENGINE.SOUND;

/// <summary>A room's answer: eight delays that feed each other, darker with every turn.</summary>
sealed class Room
{
    static readonly int[] _lengths = [1129, 1327, 1559, 1871, 2129, 2473, 2767, 3169];

    readonly float[][] _lines = [.. _lengths.Select(length => new float[length])];
    readonly int[] _at = new int[_lengths.Length];
    readonly float[] _keep = new float[_lengths.Length];
    readonly float[] _dull = new float[_lengths.Length];

    public Room(float seconds)
    {
        for (var i = 0; i < _keep.Length; i++)
            _keep[i] = MathF.Pow(0.001f, _lengths[i] / (MathF.Max(0.05f, seconds) * Mixer.Rate));
    }

    public Vector2 Answer(Vector2 heard)
    {
        Span<float> heads = stackalloc float[8];
        var sum = 0f;
        for (var i = 0; i < heads.Length; i++)
        {
            _dull[i] += (_lines[i][_at[i]] * _keep[i] - _dull[i]) * 0.6f;
            sum += heads[i] = _dull[i];
        }
        var shared = sum * 0.25f;
        for (var i = 0; i < heads.Length; i++)
        {
            _lines[i][_at[i]] = heads[i] - shared + ((i & 1) == 0 ? heard.X : heard.Y);
            if (++_at[i] == _lines[i].Length)
                _at[i] = 0;
        }
        return new Vector2(heads[0] - heads[2] + heads[4] - heads[6], heads[1] - heads[3] + heads[5] - heads[7]) * 0.35f;
    }
}
