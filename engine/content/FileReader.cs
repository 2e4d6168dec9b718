using YamlDotNet.Core;
using YamlDotNet.Core.Events;

namespace ENGINE.CONTENT;

/// <summary>Reads a content file into entries. After a part that can't be read it goes on with the next thing.</summary>
sealed class FileReader(string file, string text, Problems problems)
{
    IParser _parser = null!;
    int _start, _linesBefore;

    public List<Entry> Read()
    {
        var things = new List<Entry>();
        while (_start >= 0)
            ReadThings(things);
        Entry? earlier;
        for (var i = 1; i < things.Count; i++)
            if ((earlier = things.FindIndex(thing => thing.Key == things[i].Key) is var first && first < i ? things[first] : null) is not null)
                problems.Add(things[i], $"{things[i].Key} is already written in line {earlier.Line}");
        return things;
    }

    void ReadThings(List<Entry> things)
    {
        _parser = new Parser(new Scanner(new StringReader(text[_start..]), skipComments: true));
        Scalar? key = null;
        try
        {
            while (_parser.MoveNext() && _parser.Current is StreamStart or DocumentStart or DocumentEnd) { }
            if (_parser.Current is MappingStart)
                for (_parser.MoveNext(); _parser.Current is Scalar next; _parser.MoveNext())
                {
                    key = next;
                    _parser.MoveNext();
                    things.Add(ReadValue(LineOf(key), KeyOf(key)));
                    key = null;
                }
            else if (_parser.Current is not (null or StreamEnd))
                problems.Add(file, LineOf(_parser.Current), "a file holds things: a class and a name, a colon, and the fields below");
            _start = -1;
        }
        catch (Exception failure) when (failure is YamlException or InvalidOperationException)
        {
            var line = LineOf(failure is YamlException { Start: var start } ? start : _parser.Current?.End ?? Mark.Empty);
            problems.Add(file, line, $"can't be read: look at the blanks, colons, braces and quotes here and in the line before. {(failure.InnerException ?? failure).Message}");
            if (key is not null)
                things.Add(new Entry(file, LineOf(key), key.Value) { IsBroken = true });
            SkipToNextThing(line);
        }
    }

    void SkipToNextThing(int brokenLine)
    {
        while (_start >= 0 && _start < text.Length)
        {
            var end = text.IndexOf('\n', _start);
            _start = end < 0 ? -1 : end + 1;
            _linesBefore++;
            if (_linesBefore >= brokenLine && _start >= 0 && _start < text.Length && char.IsLetter(text[_start]))
                return;
        }
        _start = -1;
    }

    Entry ReadValue(int line, string key)
    {
        var start = _parser.Current!;
        var isBroken = start is AnchorAlias or NodeEvent { Anchor.IsEmpty: false } or NodeEvent { Tag.IsEmpty: false };
        if (isBroken)
            problems.Add(file, LineOf(start), "a text that begins with a sign must stand in quotes");
        switch (start)
        {
            case Scalar word:
                CheckComment(word);
                var isQuoted = word.Style != ScalarStyle.Plain;
                if (!isQuoted && word.Value.Length > 0 && word.End.Line > word.Start.Line)
                    problems.Add(file, LineOf(word) + 1, "this line goes on with the text above: put that in quotes, or see what is missing here");
                return word.Value.Length == 0 && !isQuoted
                    ? new Entry(file, line, key) { IsBroken = isBroken || key.EndsWith(':') }
                    : new Entry(file, line, key) { Kind = EntryKind.WORD, Word = word.Value, IsQuoted = isQuoted };
            case SequenceStart:
                var items = new List<Entry>();
                for (_parser.MoveNext(); _parser.Current is not SequenceEnd; _parser.MoveNext())
                    items.Add(ReadValue(LineOf(_parser.Current!), ""));
                CheckComment(_parser.Current);
                return new Entry(file, line, key) { Kind = EntryKind.LIST, Items = items };
            case MappingStart:
                var rows = new List<Entry>();
                for (_parser.MoveNext(); _parser.Current is not MappingEnd; _parser.MoveNext())
                {
                    if (_parser.Current is not Scalar name)
                        throw new YamlException(_parser.Current!.Start, _parser.Current.End, "only a word can stand before a colon");
                    _parser.MoveNext();
                    var row = ReadValue(LineOf(name), KeyOf(name));
                    if (rows.Exists(other => other.Key == row.Key))
                        problems.Add(row, $"{row.Key} is written twice");
                    rows.Add(row);
                }
                CheckComment(_parser.Current);
                return new Entry(file, line, key) { Kind = EntryKind.MAP, Items = rows };
            default:
                return new Entry(file, line, key) { IsBroken = true };
        }
    }

    string KeyOf(Scalar key)
    {
        if (key.Style == ScalarStyle.Plain && key.Value.EndsWith(':'))
            problems.Add(file, LineOf(key), $"write a blank after the colon of {key.Value}");
        return key.Value;
    }

    /// <summary>One blank before a # may mean that the # was to be part of the text.</summary>
    void CheckComment(ParsingEvent value)
    {
        var end = _start + (int)value.End.Index;
        if (end > _start && end + 1 < text.Length && text[end] == ' ' && text[end + 1] == '#' && !char.IsWhiteSpace(text[end - 1]))
            problems.Add(file, LineOf(value.End), "the text ends before the #: put it in quotes, or two blanks before a comment");
    }

    int LineOf(ParsingEvent at) => LineOf(at.Start);
    int LineOf(Mark mark) => (int)mark.Line + _linesBefore;
}
