using ENGINE;

namespace GAME.WINDOWS;

/// <summary>Shows on a bar how much use is left in a thing.</summary>
public sealed class ItemWear : SceneComponent
{
    Bar _bar = null!;

    public void Init(ItemContainer? stack) => _bar.Set(ItemContainer.IsTotalEmpty(stack) ? 0 : stack!.Item.DurabiltyPercent);
}
