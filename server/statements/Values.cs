namespace SERVER;

/// <summary>What a statement's holes are filled with, by their names.</summary>
public sealed class Values : Dictionary<string, object?>
{
    public string Text(string name) => this.GetValueOrDefault(name) as string ?? "";
}
