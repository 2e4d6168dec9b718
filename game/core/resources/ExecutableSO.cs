using ENGINE;

namespace GAME.CORE.RESOURCES;

/// <summary>A command that content plugs in. The callback gets the same bag, with the results added.</summary>
public abstract class ExecutableSO : BaseSO
{
    public abstract bool Execute(Structure data, Action<Structure>? callback = null);
    public abstract Work<bool> ExecuteAsync(Structure data, Action<Structure>? callback = null);
}
