namespace SERIALIZATION;

/// <summary>Gives a value type the members of another in the stream; it keeps its own class name there.</summary>
public interface ISurrogate<T, TForm> where T : struct where TForm : struct
{
    TForm ToForm(T value);
    T FromForm(TForm form);
}
