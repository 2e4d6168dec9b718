using ENGINE;

namespace GAME.NET;

/// <summary>What a panel shows that asks the server: one of these at a time. Its template switches the parts.</summary>
public sealed class OnlineView : SceneComponent
{
    public SceneEvent OnWaitEvent = new();
    public SceneEvent OnOfflineEvent = new();

    /// <summary>The server answers, but this device has no account there.</summary>
    public SceneEvent OnStrangerEvent = new();
    public SceneEvent OnEmptyEvent = new();
    public SceneEvent OnFilledEvent = new();

    /// <summary>What is being looked into: slow answers to one question aren't given up for the next.</summary>
    [NonSerialized] int _asked = 1, _explained;

    internal event Action? OnAgain;

    public void Wait() => Show(OnWaitEvent);
    public void Offline() => Show(OnOfflineEvent);
    public void Stranger() => Show(OnStrangerEvent);
    public void Empty() => Show(OnEmptyEvent);
    public void Filled() => Show(OnFilledEvent);

    /// <summary>
    /// Finds out why the server did nothing, and says so unless something else is shown by then. Whom it only didn't know yet, it asks
    /// again. Who was logged in may be so no longer: another device has changed the password, or the server has forgotten.
    /// </summary>
    public async Work Explain()
    {
        if (_explained == _asked)
            return;
        var (view, asked) = (new Link<OnlineView>(this), _explained = ++_asked);
        var (isThere, wasKnown) = (await NetworkSystem.CheckConnection() && await NetworkSystem.IsGameServer(), NetworkSystem.IsLogined);
        var isKnown = isThere && await NETWORK_LoginHandler.TryLoginAsync();
        if (view.Value is null || asked != _asked)
            return;
        _explained = 0;
        if (!isThere || !isKnown && NETWORK_LoginHandler.CanLogIn)
            Offline();
        else if (!isKnown)
            Stranger();
        else if (!wasKnown)
            Again();
    }

    /// <summary>The player wants to know whether the server answers by now.</summary>
    public void Again() => OnAgain?.Invoke();

    void Show(SceneEvent what)
    {
        _asked++;
        what.Invoke();
    }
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
            _ = _online?.Explain();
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
