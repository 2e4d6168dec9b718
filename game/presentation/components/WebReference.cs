using ENGINE;

namespace GAME.PRESENTATION.COMPONENTS;

/// <summary>Base of what opens a page in the browser.</summary>
public abstract class WebReference : SceneComponent
{
    /// <summary>There is nothing to open: raised at the start, so that no button leads nowhere.</summary>
    public SceneEvent OnNoAddressEvent = new();

    protected abstract string Address { get; }

    protected void Open() => App.OpenAddress(Address);

    protected override void OnStart()
    {
        if (Address.Length > 0)
            return;
        GameLog.Log($"{GetType().Name}: no address is set", this);
        OnNoAddressEvent.Invoke();
    }
}
