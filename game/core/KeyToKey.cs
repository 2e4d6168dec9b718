using ENGINE.CONTENT;

namespace GAME.CORE;

/// <summary>A value of a graph's bag, and what the window that gets it calls it.</summary>
[Row("KeyFrom", "KeyTo")]
public sealed class KeyToKey
{
    public string KeyFrom = "";
    public string KeyTo = "";

    /// <summary>A bag with the listed values. What is missing is there as none.</summary>
    public static Structure Exchange(List<KeyToKey> pairs, Structure from)
    {
        var data = new Structure();
        foreach (var pair in pairs)
            data.Set(pair.KeyTo, from.Get(pair.KeyFrom));
        return data;
    }
}
