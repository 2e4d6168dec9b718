/*
 * Reads values that hold several others: lists, rows keyed by one field, dictionaries and named
 * parts. ReadList asks RowOf whether a mapping stands for rows, and ReadRow then finds or makes
 * the element for a key; members go back through Read, SetField or FillFields. _isOver decides
 * whether what stood there before is kept, and _place holds the path to the value in hand, so what
 * is added to it must be removed again.
 */
using System.Collections;

namespace ENGINE.CONTENT;

sealed partial class Filler
{
    bool ReadList(Form form, Entry entry, object? old, bool isAdding, out object? value)
    {
        var list = form.NewList();
        var item = Form.Of(form.Item!);
        var row = RowOf(item.Type, entry);
        // A plain list replaces the old one unless it is being added to. Rows keep the old
        // elements when filling over, since they can be matched by key.
        if (old is IEnumerable earlier && (isAdding || (_isOver && row is not null)))
            foreach (var kept in earlier)
                list.Add(kept);
        if (row is not null)
            foreach (var line in entry.Items)
                ReadRow(list, Fields.Of(item.Type), row, line);
        else if (entry.Kind == EntryKind.WORD && entry.Word.EndsWith("/*", StringComparison.Ordinal) && Part is not null)
        {
            if (Pointing.FindAll(Part, item.Type, entry.Word, list) is { } problem)
                Problem(entry, problem);
        }
        else
            foreach (var element in entry.Kind == EntryKind.LIST ? entry.Items : [entry])
            {
                // Counts what is in the list, so after two kept elements the first new one is 3.
                // An element that fails is left out, and the next one takes its number.
                _place.Add((list.Count + 1).ToString());
                if (Read(item, element, null, out var read))
                    list.Add(read);
                _place.RemoveAt(_place.Count - 1);
            }
        value = form.Finished(list);
        return true;
    }

    /// <summary>A mapping is rows where the class has a key, unless it names the record's own fields.</summary>
    static RowAttribute? RowOf(Type item, Entry entry)
    {
        if (entry.Kind != EntryKind.MAP || Fields.Of(item) is not { Row: { } row } fields)
            return null;
        // With a key field "kind" that is no string, {kind: Gold, amount: 3} names only fields and
        // is one record, while {Gold: 3} is a row. A string key could itself be spelled like a
        // field, so there a mapping is rows in any case.
        return fields[row.Key]!.Type != typeof(string) && entry.Items.TrueForAll(line => fields[line.Key] is not null) ? null : row;
    }

    void ReadRow(IList list, Fields fields, RowAttribute row, Entry line)
    {
        var keyField = fields[row.Key]!;
        if (!Read(keyField.Form, line.KeyAsWord(), null, out var key))
            return;
        // A key that is there already leads to its element, so a later row changes it instead of
        // adding a second.
        var index = 0;
        while (index < list.Count && !Equals(keyField.Info.GetValue(list[index]), key))
            index++;
        if (index == list.Count)
            list.Add(Make(fields.Class, line));
        var element = list[index]!;
        keyField.Info.SetValue(element, key);
        loading.Note(key, element);

        var valueField = fields.RowValue;
        var namesFields = line.Items.Exists(inner => fields[inner.Key.TrimEnd('+')] is not null);
        _place.Add(line.Key);
        // With amount as the row's value, "Gold: 3" sets it directly, and "Gold: {amount: 3,
        // hidden: true}" goes by field names.
        if (valueField is null || (line.Kind == EntryKind.MAP && (namesFields || valueField.Form.Kind is FormKind.WORD or FormKind.POINTER)))
            FillFields(element, line, _isOver);
        else
            SetField(element, valueField, line);
        _place.RemoveAt(_place.Count - 1);
        // If the class is a struct, element is a boxed copy, and the changes would be lost without
        // this.
        list[index] = element;
    }

    bool ReadMap(Form form, Entry entry, object? old, out object? value)
    {
        value = null;
        if (entry.Kind != EntryKind.MAP)
            return Fail(entry, $"{Called(entry)}wants rows like {{name: value}}, not {entry.Shown}");
        var map = (IDictionary)Activator.CreateInstance(form.Type)!;
        if (_isOver && old is IDictionary earlier)
            foreach (DictionaryEntry kept in earlier)
                map[kept.Key] = kept.Value;
        var kinds = form.Type.GetGenericArguments();
        // The value already under the key is passed on as the old one. If a row fails, that value
        // stays.
        foreach (var line in entry.Items)
            if (Read(Form.Of(kinds[0]), line.KeyAsWord(), null, out var key) && Read(Form.Of(kinds[1]), line, map[key!], out var item))
                map[key!] = item;
        value = map;
        return true;
    }

    /// <summary>A part of a model or the like: named, nested, perhaps a copy of one that stands before it.</summary>
    void FillPart(object target, AuthoredField field, Entry lines, Entry line)
    {
        var list = (IList)field.Info.GetValue(target)!;
        var name = Fields.Of(field.Form.Item!)["name"]!.Info;
        var head = Head.Read(line.Key);
        var part = list.Cast<object>().FirstOrDefault(other => Equals(name.GetValue(other), head.Class[1..]));
        var isOver = _isOver && part is not null;
        if (part is null)
        {
            // For /Body/Arm the advice reads {/Body: {/Arm: ...}}. The part is made in spite of
            // either problem, so its own lines are still read.
            if (head.Class.LastIndexOf('/') > 0)
                Problem(line, $"write these parts one below the other: {{{head.Class.Replace("/", ": {/")[3..]}: ...{new string('}', head.Class.Count(letter => letter == '/'))}");
            else if (Head.NameProblem(head.Class[1..]) is { } problem)
                Problem(line, problem);
            part = Make(field.Form.Item!, line);
            name.SetValue(part, head.Class[1..]);
            list.Add(part);
        }
        // If C is taken from B and B from A, the stack gives A, B, C, and the nearer lines
        // overwrite the farther ones. The search looks only above the entry in hand, so the chain
        // can't run in a circle.
        var sources = new Stack<Entry>([line]);
        while (Head.Read(sources.Peek().Key).From is { Length: > 0 } from)
        {
            if (lines.PartBefore(sources.Peek(), from) is not { } source)
            {
                Problem(sources.Peek(), $"there is no part {from} before this one");
                break;
            }
            sources.Push(source);
        }
        foreach (var source in sources)
        {
            FillFields(part, source, isOver);
            isOver = true;
        }
    }
}
