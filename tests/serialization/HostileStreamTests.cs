using System.Runtime.Serialization;
using SERIALIZATION;

namespace TESTS.SERIALIZATION;

public class HostileStreamTests
{
    readonly GraphFormatter _formatter = new(new Forms());

    [Serializable]
    public sealed class Foreign : IAfterLoad
    {
        public static int Made;

        public void OnAfterLoad() => Made++;
    }

    [Fact]
    public void A_class_that_is_not_admitted_is_refused_wherever_it_stands()
    {
        var admitted = AdmittedTypes.ReachableFrom(typeof(Pearl));
        object[] roots = [new Foreign(), new List<Foreign>(), new Foreign[1], new object[] { new Pearl(), new Foreign() }, typeof(Foreign), new Dictionary<string, Foreign>()];

        foreach (var stream in roots.Select(_formatter.Serialize))
            Assert.Contains(nameof(Foreign), Assert.Throws<SerializationException>(() => _formatter.Deserialize(stream, admitted)).Message);
        Assert.Equal(0, Foreign.Made);
    }

    [Fact]
    public void Lengths_that_the_stream_cannot_hold_are_refused()
    {
        // An array of two thousand million empty elements, in 27 bytes.
        var run = new MemoryStream();
        using var writer = new BinaryWriter(run);
        foreach (var number in new[] { 1, -1, 1, 0 })
        {
            if (run.Length == 0)
                writer.Write((byte)0);
            writer.Write(number);
        }
        writer.Write((byte)16);
        writer.Write(1);
        writer.Write(2_000_000_000);
        writer.Write((byte)14);
        writer.Write(2_000_000_000);
        writer.Write((byte)11);

        Assert.Throws<SerializationException>(() => _formatter.Deserialize(run.ToArray(), AdmittedTypes.ReachableFrom(typeof(Pearl))));
    }

    /// <summary>Damage must end in an error that callers can handle, never in a hang or a broken process.</summary>
    [Fact]
    public void Flipped_and_cut_bytes_end_in_an_error()
    {
        var forms = new Forms().Add(new VectorForm());
        var formatter = new GraphFormatter(forms);
        var admitted = AdmittedTypes.ReachableFrom(typeof(Unit));
        var unit = new Unit(1) { Name = "Ada", Followers = { new Unit(2) }, Numbers = [1, 2, 3], Bag = { ["a"] = 1, ["b"] = Vector3.One } };
        var whole = formatter.Serialize(unit);
        var random = new Random(1);
        for (var i = 0; i < 3000; i++)
        {
            var stream = whole.AsSpan(0, i % 3 == 0 ? random.Next(whole.Length) : whole.Length).ToArray();
            for (var flips = random.Next(4); flips > 0 && stream.Length > 0; flips--)
                stream[random.Next(stream.Length)] = (byte)random.Next(256);
            try
            {
                formatter.Deserialize(stream, admitted);
            }
            catch (Exception failure) when (failure is not (OutOfMemoryException or NullReferenceException or AccessViolationException))
            {
            }
        }
    }
}
