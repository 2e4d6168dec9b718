/*
 * Translates between the comparer of a map or set and the record that stands for it. Write accepts
 * the default comparer and the two ordinal ones for strings, and refuses others; Read goes by the
 * class name in the record and returns null for the default, which the constructors of maps and
 * sets take as such. The two nested forms write the records.
 */
using System.Formats.Nrbf;
using System.Runtime.Serialization;

namespace SERIALIZATION;

/// <summary>The comparers that maps and sets may have: the usual one of the key's type, and texts without regard to case.</summary>
static class Comparers<T>
{
    const string IgnoreCase = "_ignoreCase", Texts = "System.OrdinalComparer", Namespace = "System.Collections.Generic.", Usual = "EqualityComparer`1";

    static readonly IRecordForm _usual = new UsualForm(), _ignoringCase = new IgnoringCaseForm();

    public static void Write(GraphWriter writer, IEqualityComparer<T> comparer)
    {
        // Ordinal comparison is what the default comparer of strings does anyway, so both are
        // written as the default one.
        if (ReferenceEquals(comparer, EqualityComparer<T>.Default) || ReferenceEquals(comparer, StringComparer.Ordinal))
            writer.Refer(EqualityComparer<T>.Default, _usual);
        else if (ReferenceEquals(comparer, StringComparer.OrdinalIgnoreCase))
            writer.Refer(comparer, _ignoringCase);
        else
            throw new SerializationException($"{comparer.GetType()} can't be saved with a map or set.");
    }

    public static IEqualityComparer<T>? Read(object? raw)
    {
        if (raw is null)
            return null;
        var record = (ClassRecord)raw;
        var name = record.TypeName.IsConstructedGenericType ? record.TypeName.GetGenericTypeDefinition().FullName : record.TypeName.FullName;
        // Testing the two ends of the name accepts GenericEqualityComparer`1 and
        // ObjectEqualityComparer`1 alike, whatever their type argument.
        if (name.StartsWith(Namespace, StringComparison.Ordinal) && name.EndsWith(Usual, StringComparison.Ordinal))
            return null;
        // A record with the flag off means plain ordinal comparison, hence null.
        if (name == Texts && typeof(T) == typeof(string))
            return record.GetBoolean(IgnoreCase) ? (IEqualityComparer<T>)StringComparer.OrdinalIgnoreCase : null;
        throw new SerializationException($"{name} is not a comparer that is read.");
    }

    sealed class UsualForm : IRecordForm
    {
        /// <summary>
        /// A T that implements IEquatable&lt;T&gt;, such as string, gets the generic name, and one
        /// that does not, such as object, gets the other.
        /// </summary>
        static readonly ClassHead _head = new(StreamName.Of(typeof(T).IsAssignableTo(typeof(IEquatable<T>))
            ? Named("GenericEqualityComparer`1") : Named("ObjectEqualityComparer`1")));

        static Type Named(string name) => typeof(object).Assembly.GetType(Namespace + name, throwOnError: true)!.MakeGenericType(typeof(T));

        public void Write(GraphWriter writer, object instance, int id) => writer.Begin(_head, id);
    }

    sealed class IgnoringCaseForm : IRecordForm
    {
        static readonly ClassHead _head = new(new StreamName(Texts, null), (IgnoreCase, new PrimitiveForm<bool>()));

        public void Write(GraphWriter writer, object instance, int id)
        {
            writer.Begin(_head, id);
            writer.Body.Write(true);
        }
    }
}
