/*
 * Gives GraphFormatter streams that it must not accept: classes outside the admitted set, lengths
 * beyond what the stream holds, values that contain themselves, colliding keys and random damage.
 * Some come from serializing awkward objects, others are written byte by byte through Refuses.
 * Most tests expect a SerializationException, and Foreign.Made shows whether a refused object was
 * ever completed.
 */
using System.Runtime.Serialization;
using SERIALIZATION;

namespace TESTS.SERIALIZATION;

public class HostileStreamTests
{
    readonly GraphFormatter _formatter = new(new Forms());

    [Serializable]
    public sealed class Foreign : IAfterLoad
    {
        /// <summary>
        /// Static and never reset. Two tests expect 0, so no test in the run may load a Foreign
        /// successfully.
        /// </summary>
        public static int Made;

        public void OnAfterLoad() => Made++;
    }

    [Fact]
    public void A_class_that_is_not_admitted_is_refused_wherever_it_stands()
    {
        var admitted = AdmittedTypes.ReachableFrom(typeof(Pearl));
        // The empty list, the array of one null and the empty dictionary hold no Foreign, nor does
        // the Type. Naming the class must be enough to be refused.
        object[] roots = [new Foreign(), new List<Foreign>(), new Foreign[1], new object[] { new Pearl(), new Foreign() }, typeof(Foreign), new Dictionary<string, Foreign>()];

        foreach (var stream in roots.Select(_formatter.Serialize))
            Assert.Contains(nameof(Foreign), Assert.Throws<SerializationException>(() => _formatter.Deserialize(stream, admitted)).Message);
        Assert.Equal(0, Foreign.Made);
    }

    [Fact]
    public void Lengths_that_the_stream_cannot_hold_are_refused()
    {
        // Marks that open a record, and below them codes for the types of members. They must stay
        // bytes, since Refuses writes a byte as one byte and an int as four.
        const byte Header = 0, Again = 1, SystemClass = 4, Reference = 9, End = 11, Nulls = 14, Objects = 16;
        const byte Number = 0, ObjectArray = 5, Int = 8;

        // An array of two thousand million empty elements, in 27 bytes.
        Refuses([Header, 1, -1, 1, 0, Objects, 1, 2_000_000_000, Nulls, 2_000_000_000, End]);

        // Ten thousand lists that all hold one array of fifty thousand.
        const int Lists = 10_000, Length = 50_000, Array = 2, First = 3;
        // The root array has id 1, the shared array id 2, and the lists follow from id 3.
        object[] head = [Header, 1, -1, 1, 0, Objects, 1, Lists];
        // The first list describes its class in full; the later ones point back to it by its id.
        // Each claims 50,000 elements of the same array, which itself is written as one short run
        // of nulls. Together they would come to 500 million elements.
        object[] first = [SystemClass, First, typeof(List<object>).FullName!, 3, "_items", "_size", "_version", ObjectArray, Number, Number, Int, Int, Reference, Array, Length, 0];
        Refuses([.. head, .. Enumerable.Range(First, Lists).SelectMany(id => new object[] { Reference, id }), .. first,
            .. Enumerable.Range(First + 1, Lists - 1).SelectMany(id => new object[] { Again, id, First, Reference, Array, Length, 0 }),
            Objects, Array, Length, Nulls, Length, End]);
    }

    /// <summary>
    /// Writes the parts one after the other, texts with the length prefix of BinaryWriter. Anything
    /// that is neither byte nor string must be a boxed int, or the cast throws.
    /// </summary>
    void Refuses(object[] content)
    {
        var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream);
        foreach (var part in content)
            if (part is byte mark)
                writer.Write(mark);
            else if (part is string text)
                writer.Write(text);
            else
                writer.Write((int)part);
        Assert.Contains("longer than the stream", Assert.Throws<SerializationException>(() => _formatter.Deserialize(stream.ToArray(), AdmittedTypes.ReachableFrom(typeof(Pearl)))).Message);
    }

    [Serializable]
    sealed class Forged
    {
        public object Number = new Knot(), Rank = new Knot();
    }

    [Serializable]
    sealed class Open
    {
        public int Number = 1;
        public Rank Rank = Rank.CHIEF;
    }

    /// <summary>
    /// Its field has the name under which an enum keeps its number, and it holds the knot itself. A
    /// reader that keeps unwrapping value__ to reach a number would never end.
    /// </summary>
    [Serializable]
    sealed class Knot
    {
        public object value__;
        public Knot() => value__ = this;
    }

    sealed class Forging : SerializationBinder
    {
        public override Type? BindToType(string assemblyName, string typeName) => typeName.EndsWith(nameof(Forged)) ? typeof(Open) : null;
    }

    [Fact]
    public void A_number_that_leads_to_itself_is_none()
    {
        // The binder makes the stream's Forged an Open, so knots arrive where an int and an enum
        // are declared. With Missed set they are dropped instead of failing the load.
        var formatter = new GraphFormatter(new Forms()) { Binder = new Forging(), Missed = _ => { } };

        var open = (Open)formatter.Deserialize(_formatter.Serialize(new Forged()), AdmittedTypes.ReachableFrom(typeof(Open)));

        Assert.Equal((0, Rank.NONE), (open.Number, open.Rank));
    }

    [Fact]
    public void Keys_that_are_all_alike_are_refused()
    {
        // A long's hash is its upper half mixed with its lower.
        var alike = Enumerable.Range(0, 100_000).ToDictionary(i => (long)i << 32 | (uint)i, i => i);

        // In each key both halves are the same number, so they cancel out: for 5 the hash is 5 ^ 5
        // = 0. All 100,000 keys would share one bucket, and each insertion would have to search
        // through those before it.
        Assert.Throws<SerializationException>(() => _formatter.Deserialize(_formatter.Serialize(alike), AdmittedTypes.ReachableFrom(typeof(Pearl))));
    }

    [Fact]
    public void Something_else_than_wanted_is_refused_before_it_is_made()
    {
        var stream = _formatter.Serialize(new Foreign());

        // Foreign is admitted here, so the refusal can only come from the last argument, the type
        // that the caller wants.
        Assert.Throws<SerializationException>(() => _formatter.Deserialize(stream, AdmittedTypes.ReachableFrom(typeof(Foreign)), typeof(Pearl)));
        Assert.Equal(0, Foreign.Made);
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
        // A fixed seed repeats the same damage in each run, so a failure can be reproduced.
        var random = new Random(1);
        for (var i = 0; i < 3000; i++)
        {
            // Every third round cuts the copy at a random length, possibly to nothing. Then up to
            // three bytes are overwritten; the length check keeps an empty stream from being
            // indexed.
            var stream = whole.AsSpan(0, i % 3 == 0 ? random.Next(whole.Length) : whole.Length).ToArray();
            for (var flips = random.Next(4); flips > 0 && stream.Length > 0; flips--)
                stream[random.Next(stream.Length)] = (byte)random.Next(256);
            // A round may also succeed, for instance when no byte was changed. The filter lets the
            // three named exceptions through, so they fail the test, while others count as
            // handled.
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
