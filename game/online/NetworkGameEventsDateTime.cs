using ENGINE;

namespace GAME.NET;

/// <summary>When the server lets a timed event run, in local time.</summary>
public sealed class GameEventDateTime(string ID, DateTime start, DateTime end)
{
    public string gameName = App.Product;
    public string ID = ID;
    public DateTime start = start;
    public DateTime end = end;

    public override string ToString() => $"EVENT: {ID} - {start} / {end}";
}
