namespace SERVER;

/// <summary>Room for so many bytes. Whoever finds none left waits until others have gone.</summary>
sealed class Room(long most)
{
    static readonly TimeSpan _look = TimeSpan.FromSeconds(0.1);

    readonly Lock _door = new();
    long _taken;

    /// <summary>It is theirs until it is disposed.</summary>
    public async Task<IDisposable> Take(long bytes, CancellationToken patience)
    {
        while (!Add(bytes))
            await Task.Delay(_look, patience);
        return new Place(this, bytes);
    }

    bool Add(long bytes)
    {
        lock (_door)
        {
            if (_taken + bytes > most)
                return false;
            _taken += bytes;
            return true;
        }
    }

    sealed class Place(Room room, long bytes) : IDisposable
    {
        public void Dispose() => room.Add(-bytes);
    }
}
