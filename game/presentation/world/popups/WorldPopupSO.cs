using ENGINE.CONTENT;

namespace GAME.PRESENTATION.WORLD;

/// <summary>A kind of short text in the world, such as the numbers of a hit.</summary>
public sealed class WorldPopupSO : BaseSO, IChecked
{
    WorldPopup _template = null!;

    public WorldPopup Template => _template;

    void IChecked.Check(Problems problems)
    {
        if (_template is null)
            problems.Add($"{Name} has no template");
    }
}
