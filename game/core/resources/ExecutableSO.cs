using ENGINE;

namespace GAME.CORE.RESOURCES;

/// <summary>A command that content plugs in. The callback gets the same bag, with the results added.</summary>
public abstract class ExecutableSO : BaseSO
{
    public abstract bool Execute(Structure data, Action<Structure>? callback = null);

    /// <summary>For whoever waits for it. Most commands are done at once.</summary>
    public virtual Work<bool> ExecuteAsync(Structure data, Action<Structure>? callback = null) => Work<bool>.From(Execute(data, callback));
}
