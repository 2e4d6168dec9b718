namespace SERIALIZATION;

/// <summary>Told once after a read, when the whole graph stands. Fills what the stream lacked and renews links.</summary>
public interface IAfterLoad
{
    void OnAfterLoad();
}
