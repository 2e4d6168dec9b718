/*
 * Saves and restores a T[] through Elements<T>: Create makes an array of the record's length, and
 * Fill then reads the elements into that same instance, taking their number from its length.
 */
using System.Formats.Nrbf;

namespace SERIALIZATION;

sealed class ArrayForm<T>(Forms forms) : ObjectForm(typeof(T[]))
{
    readonly Elements<T> _elements = new(forms);

    public override void Write(GraphWriter writer, object instance, int id) => _elements.Write(writer, (T[])instance, id);
    public override void Visit(GraphReader reader, SerializationRecord record) => _elements.Visit(reader, record);
    public override object Create(GraphReader reader, SerializationRecord record) => new T[Elements<T>.Count(reader, record)];
    public override void Fill(GraphReader reader, SerializationRecord record, object instance) => _elements.Read(reader, record, (T[])instance);
}
