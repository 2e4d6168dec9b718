namespace SERVER;

/// <summary>Only so many large requests are read at once, so that memory stays where it is.</summary>
public sealed class LargeRequests
{
    const int Large = 64 * 1024, AtOnce = 32;

    readonly SemaphoreSlim _turns = new(AtOnce);

    /// <summary>To be disposed when the request is answered. A request of unknown length is taken for a large one.</summary>
    public async Task<IDisposable?> Enter(long? length, CancellationToken patience)
    {
        if (length <= Large)
            return null;
        await _turns.WaitAsync(patience);
        return new Turn(_turns);
    }

    sealed class Turn(SemaphoreSlim turns) : IDisposable
    {
        public void Dispose() => turns.Release();
    }
}
