using ENGINE.DRAWING;

namespace GAME.RPG.CATEGORYS;

/// <summary>A shelf of the bag: weapons, food, stuff.</summary>
public sealed class CategorySO : LocalizationSO
{
    List<Sprite> _icons = [];

    public List<Sprite> Icons => _icons;
    public Sprite? Icon => _icons.FirstOrDefault();
}
