namespace GAME.ITEMS.USE;

/// <summary>Things that make others better, and are used up by it. What one carries to them is lost unless all fits.</summary>
public static class Improvements
{
    /// <summary>Of its own numbers, all but its tier are for the other thing.</summary>
    public static List<BaseParameter> NumbersOf(ItemContainer means) =>
        [.. means.Stats.Base.Items.Where(static number => number.BaseParameterSO is { Type: not BaseParameterType.TIER })];

    /// <summary>What is left of a number becomes all that there is again.</summary>
    public static bool Restore(ItemContainer means, ItemContainer thing, BaseParameterSO number)
    {
        var missing = thing.Stats.GetBaseResultValue(number) - thing.Stats.GetCurrentResultValue(number);
        if (missing == 0 || !UseUp(means, thing))
            return false;
        thing.Stats.SetCurrent(number, thing.Stats.GetCurrentValue(number) + missing);
        return true;
    }

    /// <summary>Raises what the thing can have. What it has stays as it is.</summary>
    public static bool Add(ItemContainer means, ItemContainer thing, PropertySO mark)
    {
        var numbers = NumbersOf(means);
        if (!UseUp(means, thing))
            return false;
        foreach (var number in numbers)
        {
            thing.Stats.AddBase(number);
            thing.Stats.AddCurrent(number.BaseParameterSO!, 0);
        }
        thing.Item.Propertys.Add(mark);
        return true;
    }

    /// <summary>Raises what the thing can have and what it has, and takes one of its steps.</summary>
    public static bool Change(ItemContainer means, ItemContainer thing, BaseParameterSO steps)
    {
        var numbers = NumbersOf(means);
        if (!UseUp(means, thing))
            return false;
        foreach (var number in numbers)
        {
            thing.Stats.AddBase(number);
            thing.Stats.AddCurrent(number);
        }
        thing.Stats.AddCurrent(steps, 1);
        thing.Item.Recalculate();
        return true;
    }

    static bool UseUp(ItemContainer means, ItemContainer thing) => means != thing && means.Storage is { } bag && bag.Subtract(means, 1) == 0;
}
