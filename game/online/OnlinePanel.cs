using ENGINE;

namespace GAME.NET;

/// <summary>What a panel shows that asks the server: one of these at a time. Its template switches the parts.</summary>
public sealed class OnlineView : SceneComponent
{
    public SceneEvent OnWaitEvent = new();
    public SceneEvent OnOfflineEvent = new();
    public SceneEvent OnEmptyEvent = new();
    public SceneEvent OnFilledEvent = new();

    internal event Action? OnAgain;

    public void Wait() => OnWaitEvent.Invoke();
    public void Offline() => OnOfflineEvent.Invoke();
    public void Empty() => OnEmptyEvent.Invoke();
    public void Filled() => OnFilledEvent.Invoke();

    /// <summary>The player wants to know whether the server answers by now.</summary>
    public void Again() => OnAgain?.Invoke();
}

/// <summary>Base of the panels that show a list from the server. What pays, claims or sends goes by a <see cref="Question"/>.</summary>
public abstract class OnlinePanel : SceneComponent
{
    public SceneEvent OnWaitEvent = new();
    public SceneEvent OnOfflineEvent = new();
    public SceneEvent OnEmptyEvent = new();
    public SceneEvent OnFilledEvent = new();

    /// <summary>Shows the same, and asks again for the player.</summary>
    OnlineView? _online;

    [NonSerialized] int _asked;

    /// <summary>Asks the server and shows what it says.</summary>
    protected abstract void Ask();

    /// <summary>The answer to the latest question. None where there is none, where it came too late, and where nobody looks any more.</summary>
    protected async Work<T?> Newest<T>(Work<T?> answer) where T : class
    {
        var (panel, save, asked) = (new Link<OnlinePanel>(this), PlayerData.Data, ++_asked);
        OnWaitEvent.Invoke();
        _online?.Wait();
        T? found = null;
        try
        {
            found = await answer;
        }
        catch (Exception failure) when (failure is not LifeEnded)
        {
            Log.Failure(failure, this);
        }
        if (panel.Value is null || save != PlayerData.Data || asked != _asked)
            return null;
        if (found is null)
        {
            OnOfflineEvent.Invoke();
            _online?.Offline();
        }
        return found;
    }

    /// <summary>The answer stands in its rows, or there was nothing in it.</summary>
    protected void ShowRows(bool any)
    {
        (any ? OnFilledEvent : OnEmptyEvent).Invoke();
        if (any)
            _online?.Filled();
        else
            _online?.Empty();
    }

    protected override void OnCreate() => _online?.OnAgain += Ask;
}
