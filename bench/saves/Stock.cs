namespace BENCH.SAVES;

/// <summary>10,000 objects such as a long game keeps: stacks of items with their parameters.</summary>
[Serializable]
public sealed class Stock
{
    public const int Objects = 10_000;

    public List<Stack> Stacks = [];

    public static Stock Make()
    {
        var random = new Random(1);
        var kinds = Enumerable.Range(0, 200).Select(i => $"ITEM_{i}").ToArray();
        var stock = new Stock();
        for (var i = 0; i < Objects / 5; i++)
        {
            var kind = kinds[random.Next(kinds.Length)];
            stock.Stacks.Add(new Stack { ID = NewId(), SOID = kind, Amount = random.NextSingle(), Item = MakeItem(random, kind) });
        }
        return stock;
    }

    static Item MakeItem(Random random, string kind)
    {
        var item = new Item { ID = NewId(), SOID = kind, Level = random.Next(100), Made = DateTime.Now, Quality = (Quality)random.Next(3) };
        for (var i = 0; i < 3; i++)
            item.Parameters.Add(new Parameter { ID = $"PARAMETER_{i}", Value = random.NextSingle() * 100, Max = 100, Percent = random.Next(100) });
        return item;
    }

    static string NewId() => Guid.NewGuid().ToString();
}

public enum Quality { COMMON, RARE, EPIC }

[Serializable]
public sealed class Stack
{
    public string ID = "", SOID = "";
    public Item Item = null!;
    public float Amount;
}

[Serializable]
public sealed class Item
{
    public string ID = "", SOID = "";
    public int Level;
    public DateTime Made;
    public Quality Quality;
    public List<Parameter> Parameters = [];
}

[Serializable]
public sealed class Parameter
{
    public string ID = "";
    public float Value, Max;
    public int Percent;
}
