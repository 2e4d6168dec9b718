using ENGINE;
using GAME.BEHAVIOUR.BALANCE;

namespace GAME.META.DEBUG;

/// <summary>Says in the log how strong a thing is.</summary>
public sealed class META_DEBUG_GameBalance : SceneComponent
{
    GeneratedItemContainer? _generatedItemContainer;

    /// <summary>Nothing where chance decides against the thing.</summary>
    public void GetItemBalance()
    {
        if (_generatedItemContainer?.Generate() is { } container)
            Log.Info(MetaGameBalaneSystem.GetItemBalance(container).ToString());
    }
}
