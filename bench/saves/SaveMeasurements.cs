using System.Text.Json;
using SERIALIZATION;

namespace BENCH.SAVES;

/// <summary>A save beside the runtime's JSON serializer on the same objects.</summary>
abstract class SaveMeasurement : Measurement
{
    protected static readonly JsonSerializerOptions Format = new() { IncludeFields = true };

    protected readonly GraphFormatter Formatter = new(new Forms());
    protected readonly Stock Stock = Stock.Make();

    public override int Pieces => Stock.Objects;
}

sealed class SaveWriting : SaveMeasurement
{
    public override string Name => "save written, 10,000 objects, each";
    public override string Aim => "x 1.5";
    public override void Ours() => Formatter.Serialize(Stock);
    public override void Bare() => JsonSerializer.SerializeToUtf8Bytes(Stock, Format);
}

sealed class SaveReading : SaveMeasurement
{
    readonly AdmittedTypes _admitted = AdmittedTypes.ReachableFrom(typeof(Stock));
    readonly byte[] _stream, _json;

    public SaveReading() => (_stream, _json) = (Formatter.Serialize(Stock), JsonSerializer.SerializeToUtf8Bytes(Stock, Format));

    public override string Name => "save read, 10,000 objects, each";
    public override string Aim => "x 4";
    public override void Ours() => Formatter.Deserialize(_stream, _admitted);
    public override void Bare() => JsonSerializer.Deserialize<Stock>(_json, Format);
}
