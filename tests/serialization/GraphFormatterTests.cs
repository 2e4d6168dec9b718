/*
 * Checks what GraphFormatter writes and reads: full round trips, the layout as another decoder
 * sees it, delegates, bags, and streams whose classes have since changed, moved or gone. Most
 * tests serialize a small graph, read it back with a set of admitted types and compare the copy.
 * Two hooks show what was lost: LeftOut reports while writing, Missed while reading. Private
 * sample classes stand beside the tests that use them, often as pairs of an old and a new shape.
 */
using System.Formats.Nrbf;
using System.Runtime.Serialization;
using System.Text;
using ENGINE;
using SERIALIZATION;

namespace TESTS.SERIALIZATION;

public class GraphFormatterTests
{
    /// <summary>
    /// Reading takes the admitted types from here, so a new root type for Read has to be reachable
    /// from Unit or Pearl.
    /// </summary>
    static readonly AdmittedTypes _units = AdmittedTypes.ReachableFrom(typeof(Unit), typeof(Pearl));
    static readonly Forms _forms = new Forms(_units).Add(new VectorForm());

    /// <summary>
    /// Each test gets its own instance, so a LeftOut handler added in one test does not count in
    /// another.
    /// </summary>
    readonly GraphFormatter _formatter = new(_forms);

    [Fact]
    public void Every_kind_of_member_comes_back()
    {
        var leader = new Unit(9) { Name = "Ada", Rank = Rank.CHIEF };
        var unit = new Unit(3)
        {
            Name = "Ügur ☀",
            Leader = leader,
            Followers = { leader, leader },
            Services = { [typeof(Unit)] = leader, [typeof(List<Unit>)] = null },
            Tags = { "Red" },
            Anything = new Vector3(1, 2, 3),
            Born = new DateTime(2020, 2, 29, 1, 2, 3, DateTimeKind.Local),
            Played = TimeSpan.FromHours(5),
            Price = 12.50m,
            Slot = 4,
            Letter = 'é',
            Alive = true,
            Place = new Vector3(4, 5, 6),
            Numbers = [1, -2],
            Rows = [[leader, null], null!],
            Ranks = [Rank.CHIEF, Rank.NONE],
            Bag = { ["int"] = 1, ["float"] = 1.5f, ["text"] = "x", ["enum"] = Rank.CHIEF, ["vector"] = Vector3.One, ["list"] = new List<int> { 1 }, ["named"] = new List<Named> { leader }, ["unit"] = leader, ["none"] = null },
        };
        // These two lines close cycles and so need the finished unit: it holds itself through a
        // struct, and its leader points back to it.
        unit.Share = new Share { Of = unit, Part = 0.5f };
        leader.Leader = unit;

        var copy = Copy(unit);

        Assert.Equal((3, "Ügur ☀", 1), (copy.Level, copy.Name, copy.Loads));
        var ada = copy.Leader!;
        Assert.Equal((9, "Ada", Rank.CHIEF, 1), (ada.Level, ada.Name, ada.Rank, ada.Loads));
        // Five ways lead to the leader, through a list, a dictionary, a jagged array and the bag.
        // All must reach one object, not equal copies.
        Assert.All([copy.Followers[0], copy.Followers[1], copy.Services[typeof(Unit)], copy.Rows![0][0], copy.Bag["unit"]], other => Assert.Same(ada, other));
        Assert.Same(copy, ada.Leader);
        Assert.Same(copy, copy.Share.Of);
        Assert.Equal(0.5f, copy.Share.Part);
        Assert.True(copy.Services.ContainsKey(typeof(List<Unit>)));
        // The set was filled with "Red"; finding "RED" proves that its comparer, which ignores
        // case, came back too.
        Assert.Contains("RED", copy.Tags);
        Assert.Equal(unit.Anything, copy.Anything);
        Assert.Equal((unit.Born, DateTimeKind.Local), (copy.Born, copy.Born.Kind));
        Assert.Equal((unit.Played, unit.Price, unit.Slot, unit.Letter, unit.Alive, unit.Place), (copy.Played, copy.Price, copy.Slot, copy.Letter, copy.Alive, copy.Place));
        Assert.Equal(unit.Numbers, copy.Numbers);
        Assert.Equal(unit.Ranks, copy.Ranks);
        Assert.Null(copy.Rows[1]);
        Assert.Null(copy.Passing);
        Assert.Equal(unit.Bag.Keys, copy.Bag.Keys);
        // Compares boxed values, so the types count as well: 1.5f must not return as a double. The
        // first five entries are enough here, as the list, which would be another object, is
        // checked on its own below.
        Assert.Equal([1, 1.5f, "x", Rank.CHIEF, Vector3.One], copy.Bag.Values.Take(5));
        Assert.Equal([1], (List<int>)copy.Bag["list"]!);
    }

    /// <summary>
    /// Roots that are not classes with fields, among them the empty text.
    /// </summary>
    [Theory]
    [InlineData("a text")]
    [InlineData("")]
    [InlineData(new byte[] { 1, 2, 255 })]
    public void Texts_and_bytes_are_roots_too(object root) => Assert.Equal(root, Read(_formatter.Serialize(root)));

    [Fact]
    public void An_independent_reader_finds_names_order_and_sharing()
    {
        var unit = new Unit(3) { Name = "Ada", Rank = Rank.CHIEF, Followers = { null! } };
        unit.Leader = unit;

        // NrbfDecoder is .NET's own reader of this format, so a mistake that the formatter makes
        // alike in writing and reading still shows up here.
        var record = (ClassRecord)NrbfDecoder.Decode(new MemoryStream(_formatter.Serialize(unit)));

        Assert.True(record.TypeNameMatches(typeof(Unit)));
        // Own fields come first, in declared order, and the private field of the base class last,
        // with the base's name in front. An automatic property is stored under the name of its
        // backing field. Passing, Loads and Changes are missing because they are marked as not
        // serialized.
        Assert.Equal(["_level", "Rank", "Leader", "Followers", "Services", "Tags", "Anything", "Born", "Played", "Price", "Slot", "Letter",
            "<Alive>k__BackingField", "Place", "Share", "Numbers", "Rows", "Ranks", "OnChange", "Bag", "Named+_name"], record.MemberNames);
        Assert.Equal("Ada", record.GetString("Named+_name"));
        // The unit leads itself, so the reference must resolve to the root record.
        Assert.Same(record, record.GetClassRecord("Leader"));
        Assert.Equal(["x", "y", "z"], record.GetClassRecord("Place")!.MemberNames);
        // An enum is a record of its own that holds its number in value__; CHIEF is 7.
        Assert.Equal(7, record.GetClassRecord("Rank")!.GetInt32("value__"));
        Assert.True(record.GetClassRecord("Followers")!.TypeNameMatches(typeof(List<Unit>)));
        Assert.True(record.GetClassRecord("Followers")!.GetArrayRecord("_items")!.TypeNameMatches(typeof(Unit[])));
        var services = record.GetClassRecord("Services")!;
        Assert.True(services.TypeNameMatches(typeof(Dictionary<Type, object>)));
        // A dictionary is stored by these four members and not by its private fields.
        Assert.Equal(["Version", "Comparer", "HashSize", "KeyValuePairs"], services.MemberNames);
    }

    [Fact]
    public void A_chain_of_a_hundred_thousand_is_no_deeper_than_one()
    {
        // Each pass hangs a new pearl on the last one and then makes it the last, giving numbers 0
        // to 99,999. Code that called itself once per link would run out of stack on such a chain.
        var first = new Pearl();
        for (var (last, i) = (first, 1); i < 100_000; i++)
            last = last.Next = new Pearl { Number = i };

        var length = 0;
        for (var pearl = (Pearl?)Read(_formatter.Serialize(first)); pearl is not null; pearl = pearl.Next)
            Assert.Equal(length++, pearl.Number);
        Assert.Equal(100_000, length);
    }

    [Fact]
    public void Handlers_call_the_loaded_owner_and_only_its_marked_operations()
    {
        var (unit, other) = (new Unit(1), new Unit(2));
        // Of the four handlers, the two Change calls carry the SavedOperation mark. Unmarked and
        // the lambda do not, so they are left out and LeftOut is raised twice. Were they kept, the
        // leader would count 101 or the call would throw.
        unit.OnChange = other.Change;
        unit.OnChange += other.Unmarked;
        unit.OnChange += () => throw new InvalidOperationException();
        unit.OnChange += unit.Change;
        // Makes the other unit reachable in the copy, so that its count can be read.
        unit.Leader = other;

        var leftOut = 0;
        _formatter.LeftOut += (_, _) => leftOut++;
        var copy = Copy(unit);
        copy.OnChange!();

        Assert.Equal((1, 1, 2), (copy.Changes, copy.Leader!.Changes, leftOut));
    }

    [Fact]
    public void A_bag_loses_only_what_cannot_be_saved()
    {
        // The first entry is a list that can be saved by itself but holds something that cannot,
        // so the whole entry goes. Only "good" remains.
        var unit = new Unit(1) { Bag = { ["bad"] = new List<object> { new NotSaved() }, ["good"] = 5, ["worse"] = new NotSaved() } };
        var leftOut = new List<object>();
        _formatter.LeftOut += (key, _) => leftOut.Add(key);

        Assert.Equal(["good"], Copy(unit).Bag.Keys);
        // The entry whose own value is unfit is reported before the one where the trouble lies
        // deeper, although "bad" was added first.
        Assert.Equal(["worse", "bad"], leftOut);

        // In an ordinary field the same kind of value makes the whole save fail. An empty list and
        // a bare Type are refused for the class they name, without any instance of it.
        foreach (var unreadable in new[] { unit.Bag["worse"], new List<NotSaved>(), typeof(NotSaved), new Queue<int>() })
        {
            unit.Anything = unreadable;
            Assert.Throws<SerializationException>(() => _formatter.Serialize(unit));
        }
    }

    /// <summary>
    /// The old shape, whose fields meet those of After by name. Count, Rank, Size and Numbers can
    /// be converted: 5 becomes 5f, 7 becomes CHIEF, 2.5f becomes 2 and the integers become floats.
    /// Text, Named, List and Single hold something that does not fit, and Gone and Dropped have no
    /// counterpart.
    /// </summary>
    [Serializable]
    sealed class Before
    {
        public int Count = 5, Rank = 7, Gone = 1;
        public float Size = 2.5f;
        public int[] Numbers = [1, 2];
        public NotKnown? Dropped = new();
        public string Text = "a text", Named = "a text";
        public List<int> List = [1];
        public Rank Single;
        public int Old = 9;
    }

    [Serializable]
    sealed class After
    {
        public float Count;
        public Rank Rank;
        public int Size;
        public List<int>? New;
        public float[]? Numbers;
        public int Text;
        public Rank Named;
        public int[]? List;
        public Unit? Single;
        /// <summary>
        /// Takes its value from the stored field Old, so 9 arrives here.
        /// </summary>
        [FormerName("Old")] public int Renamed;
    }

    [Serializable]
    sealed class NotKnown;

    /// <summary>
    /// Leads the old class name to the new class. Null for other names leaves them to the
    /// formatter.
    /// </summary>
    sealed class Renaming : SerializationBinder
    {
        public override Type? BindToType(string assemblyName, string typeName) => typeName.EndsWith(nameof(Before)) ? typeof(After) : null;
    }

    [Fact]
    public void Fields_may_come_go_and_change_what_they_hold()
    {
        var missed = new List<string>();
        var formatter = new GraphFormatter(_forms) { Binder = new Renaming(), Missed = missed.Add };

        var after = (After)formatter.Deserialize(formatter.Serialize(new Before()), AdmittedTypes.ReachableFrom(typeof(After)));

        Assert.Equal((5f, Rank.CHIEF, 2, null, 9), (after.Count, after.Rank, after.Size, after.New, after.Renamed));
        // Unfit values leave the default behind. Four lines are expected in Missed, as many as
        // there are fields with unfit values.
        Assert.Equal((0, Rank.NONE, null, null, 4), (after.Text, after.Named, after.List, after.Single, missed.Count));
        Assert.Equal([1f, 2f], after.Numbers!);
    }

    [Serializable]
    sealed class Ghost
    {
        public int Age = 7;
    }

    /// <summary>What a bag of a player's things may look like when one of their classes was removed.</summary>
    [Serializable]
    sealed class House
    {
        public int Coins;
        public object? Guest;
        public List<object> Guests = [];
        public object[] Rooms = [];
        public Dictionary<Type, object> Services = [];
        public Dictionary<string, object> ByName = [];
        public HashSet<object> Seen = [];
        public object? Late;
    }

    [Fact]
    public void A_class_that_is_gone_costs_only_its_own_place()
    {
        var (ghost, pearl) = (new Ghost(), new Pearl { Number = 3 });
        // Puts the ghost in each kind of place: a field, a list, an array, a set, a Type key, a
        // type argument and an array within a list. Pearls beside it show that the neighbours
        // survive.
        var house = new House
        {
            Coins = 777, Guest = ghost, Guests = [pearl, ghost, pearl], Rooms = [ghost, pearl], Seen = [ghost, pearl], Late = new List<Ghost[]> { new[] { ghost } },
            Services = { [typeof(Ghost)] = pearl, [typeof(Pearl)] = pearl }, ByName = { ["GHOST"] = new List<Ghost>(), ["PEARL"] = pearl },
        };
        // Overwrites the class name in the bytes, so the stream names a class that does not exist.
        // The key "GHOST" is untouched, as the search minds case.
        var stream = Replace(new GraphFormatter(new Forms()).Serialize(house), nameof(Ghost), "Spook");
        var (admitted, missed) = (AdmittedTypes.ReachableFrom(typeof(House)), new List<string>());

        var copy = (House)new GraphFormatter(new Forms()) { Missed = missed.Add }.Deserialize(stream, admitted);

        var one = Assert.IsType<Pearl>(copy.ByName["PEARL"]);
        Assert.Equal((777, 3, null, null), (copy.Coins, one.Number, copy.Guest, copy.Late));
        // A list closes the gap, so pearl, ghost, pearl becomes two pearls, while an array keeps
        // its length and has null in that place. Sets and dictionaries drop the entry.
        Assert.Equal([one, one], copy.Guests);
        Assert.Equal([null!, one], copy.Rooms);
        Assert.Equal([one], copy.Seen);
        Assert.Equal([typeof(Pearl)], copy.Services.Keys);
        Assert.Single(copy.ByName);
        Assert.All(missed, line => Assert.Contains("+Spook", line));
        // The same stream fails as a whole when no Missed handler is set: the handler is what
        // allows a loss.
        Assert.Throws<SerializationException>(() => new GraphFormatter(new Forms()).Deserialize(stream, admitted));
    }

    /// <summary>
    /// Works in place and shifts nothing, so both names must take the same number of bytes, as
    /// Ghost and Spook do; otherwise the lengths stored in the stream would no longer match. After
    /// each hit the span moves on behind it, until nothing is found.
    /// </summary>
    static byte[] Replace(byte[] stream, string old, string @new)
    {
        var (from, to) = (Encoding.UTF8.GetBytes(old), Encoding.UTF8.GetBytes(@new));
        for (var at = stream.AsSpan(); at.IndexOf(from) is >= 0 and var found; at = at[(found + to.Length)..])
            to.CopyTo(at[found..]);
        return stream;
    }

    [Serializable]
    abstract class Pet
    {
        public int Age = 7;
    }

    [Serializable]
    sealed class Hound : Pet
    {
        public Hound? Friend;
        public Hound[][]? Rows;
    }

    /// <summary>
    /// FormerName takes the full name as the stream has it, with a plus sign before a nested class.
    /// The base needs its own mark besides that of the derived class.
    /// </summary>
    [Serializable, FormerName("TESTS.SERIALIZATION.GraphFormatterTests+Pet")]
    abstract class Animal
    {
        /// <summary>
        /// Without an initialiser, unlike the old class, so a 7 can only come from the stream.
        /// </summary>
        public int Age;
    }

    [Serializable, FormerName("TESTS.SERIALIZATION.GraphFormatterTests+Hound")]
    sealed class Dog : Animal
    {
        public Dog? Friend;
        public Dog[][]? Rows;
    }

    [Fact]
    public void A_renamed_class_and_its_renamed_base_are_read()
    {
        // The old name appears as a root's type argument, a Type key, a list element, a field and
        // a jagged array, and each must lead to Dog.
        var stream = _formatter.Serialize(new Dictionary<Type, List<Hound>> { [typeof(Hound)] = [new Hound { Friend = new Hound(), Rows = [[new Hound()]] }] });

        var dogs = (Dictionary<Type, List<Dog>>)_formatter.Deserialize(stream, AdmittedTypes.ReachableFrom(typeof(Dog)));

        Assert.Equal((7, 7), (dogs[typeof(Dog)][0].Age, dogs[typeof(Dog)][0].Friend!.Age));
    }

    abstract class Scenery;

    [Serializable] sealed class WithPlain { public NotSaved? Field; }
    [Serializable] sealed class WithBase { public Scenery? Field; }
    [Serializable] sealed class WithList { public List<NotSaved>? Field; }
    [Serializable] sealed class WithLink { public Link<SceneObject> Field; }
    [Serializable] sealed class WithLinks { public Dictionary<string, Link<SceneObject>[]>? Field; }

    /// <summary>
    /// Activator leaves each field at its default, so there is no bad value to find. The refusal
    /// must come from the declared type, looked up through list and dictionary arguments and array
    /// elements, and the message must name the class and field.
    /// </summary>
    [Theory]
    [InlineData(typeof(WithPlain))]
    [InlineData(typeof(WithBase))]
    [InlineData(typeof(WithList))]
    [InlineData(typeof(WithLink))]
    [InlineData(typeof(WithLinks))]
    public void A_class_with_a_field_that_cannot_be_saved_is_refused_while_the_field_is_empty(Type type) =>
        Assert.Contains($"{type.Name}.Field", Assert.Throws<SerializationException>(() => new GraphFormatter(new Forms()).Serialize(Activator.CreateInstance(type)!)).Message);

    object Read(byte[] stream) => _formatter.Deserialize(stream, _units);

    Unit Copy(Unit unit) => (Unit)Read(_formatter.Serialize(unit));
}
