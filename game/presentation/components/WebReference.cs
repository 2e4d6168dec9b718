using ENGINE;

namespace GAME.PRESENTATION.COMPONENTS;

/// <summary>Base of what opens a page in the browser.</summary>
public abstract class WebReference : SceneComponent
{
    /// <summary>Nobody has set an address yet.</summary>
    public SceneEvent OnNoAddressEvent = new();

    protected void Open(string address)
    {
        if (address.Length > 0)
        {
            App.OpenAddress(address);
            return;
        }
        GameLog.Log($"{GetType().Name}: no address is set", this);
        OnNoAddressEvent.Invoke();
    }
}
