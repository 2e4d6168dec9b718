/*
 * Turns YAML text into a flat list of signs that a reader then steps through. Read comes first and
 * scans the whole text; after it, MoveNext and Current walk over the result. ReadNode chooses by
 * the token at hand and calls the method for that kind of list or map, which calls ReadNode again
 * for what is inside. All of them share one scanner and leave it on the first token that isn't
 * theirs. A failure is kept until the reader has used up the signs before it.
 */
using YamlDotNet.Core;
using YamlDotNet.Core.Tokens;

namespace ENGINE.CONTENT;

/// <summary>
/// END closes a list as well as a map, so a reader has to keep count of what is open. ALIAS only
/// says that one stands there, without its name.
/// </summary>
enum SignKind { WORD, LIST, MAP, END, ALIAS }

/// <summary>A word of a content file, or where a list or a map begins or ends. A marked one has an anchor or a tag before it.</summary>
readonly record struct Sign(SignKind Kind, Mark Start, Mark End, string Value = "", bool IsPlain = true, bool IsMarked = false)
{
    public bool IsWord => Kind == SignKind.WORD;
}

/// <summary>
/// Puts the tokens of a file in order. The library's parser does so too, but looks each name up in a table of the whole
/// program, where all who read at the same time wait for each other.
/// </summary>
sealed class Signs
{
    /// <summary>
    /// A list or map is its opening sign, its content and an END. In a map, keys and values take
    /// turns, with an empty word for one that is left out. After a failure the last END signs may
    /// be missing.
    /// </summary>
    readonly List<Sign> _all = [];
    Scanner _scanner = null!;
    Exception? _failure;
    int _at;

    /// <summary>None before the first and after the last.</summary>
    public Sign? Current => _at >= 0 && _at < _all.Count ? _all[_at] : null;

    public void Read(string lines)
    {
        // Starts afresh, so the same object can read one text after another. At -1, the first
        // MoveNext leads to the first sign.
        _all.Clear();
        (_at, _failure, _scanner) = (-1, null, new Scanner(new StringReader(lines), skipComments: true));
        try
        {
            do
                _scanner.MoveNext();
            while (Token is StreamStart or DocumentStart or DocumentEnd);
            // A text without content gives no signs and no failure.
            if (Token is not StreamEnd)
                ReadNode(isBlock: true, isIndentless: false);
            while (Token is DocumentEnd)
                _scanner.MoveNext();
            // Only one document is read: a second one after "---" ends up here as a failure.
            if (Token is not StreamEnd)
                throw Unexpected("Did not find expected <document end>.");
        }
        // The second is what the scanner says of a line that ends too soon.
        catch (Exception failure) when (failure is YamlException or InvalidOperationException)
        {
            // The signs read so far stay in the list and can still be used.
            _failure = failure;
        }
    }

    /// <summary>What can't be read fails when it is reached: something before it may say more.</summary>
    public bool MoveNext()
    {
        if (++_at < _all.Count)
            return true;
        // Thrown again on each further call, so a broken text can't be taken for one that simply
        // ended.
        return _failure is null ? false : throw _failure;
    }

    /// <summary>
    /// Read anew at each use: after the scanner moves on, the same word means the next token.
    /// </summary>
    Token? Token => _scanner.Current;

    /// <summary>
    /// An error token from the scanner knows the cause better, so its text and place go before the
    /// given reason.
    /// </summary>
    YamlException Unexpected(string reason) => Token is Error error
        ? new SemanticErrorException(error.Start, error.End, error.Value)
        : new SemanticErrorException(Token?.Start ?? _scanner.CurrentPosition, Token?.End ?? _scanner.CurrentPosition, reason);

    /// <summary>
    /// The isBlock flag allows lists and maps made by indentation, which can't stand inside
    /// brackets. The isIndentless flag allows a list whose dashes stand no deeper than the key
    /// above; the scanner announces no start for such a list, only its first dash.
    /// </summary>
    void ReadNode(bool isBlock, bool isIndentless)
    {
        // Taken before anchors and tags are skipped, so that a marked sign begins where its mark
        // does.
        var (start, isMarked) = (Token!.Start, false);
        for (; Token is Anchor or Tag; _scanner.MoveNext())
            isMarked = true;
        switch (Token)
        {
            case AnchorAlias:
                Add(SignKind.ALIAS, start, isMarked);
                break;
            case Scalar word:
                // Quoted and block texts aren't plain, which lets a reader tell "5" in quotes from
                // the bare 5.
                _all.Add(new(SignKind.WORD, start, word.End, word.Value, word.Style == ScalarStyle.Plain, isMarked));
                _scanner.MoveNext();
                break;
            case BlockEntry when isIndentless:
                // Doesn't move the scanner, as Add would: this dash already belongs to the first
                // item, and ReadItems needs to see it.
                _all.Add(new(SignKind.LIST, start, Token.End, IsMarked: isMarked));
                ReadItems(isIndentless: true);
                break;
            case FlowSequenceStart:
                Add(SignKind.LIST, start, isMarked);
                ReadFlowList();
                break;
            case FlowMappingStart:
                Add(SignKind.MAP, start, isMarked);
                ReadFlowMap();
                break;
            case BlockSequenceStart when isBlock:
                Add(SignKind.LIST, start, isMarked);
                ReadItems(isIndentless: false);
                break;
            case BlockMappingStart when isBlock:
                Add(SignKind.MAP, start, isMarked);
                ReadRows();
                break;
            default:
                if (!isMarked)
                    throw Unexpected("While parsing a node, did not find expected node content.");
                // An anchor or tag with nothing after it counts as an empty word. The token at
                // hand belongs to what follows and stays where it is.
                _all.Add(new(SignKind.WORD, start, start, IsMarked: true));
                break;
        }
    }

    void ReadItems(bool isIndentless)
    {
        while (Token is BlockEntry entry)
        {
            _scanner.MoveNext();
            // A dash with nothing behind it is an empty item: "-" and then "- b" give an empty
            // word and b. In a list without indentation, the next row of the map around it can
            // follow as well.
            if (Token is BlockEntry or BlockEnd || (isIndentless && Token is Key or Value))
                AddNothing(entry.End);
            else
                ReadNode(isBlock: true, isIndentless: false);
        }
        if (isIndentless)
            _all.Add(new(SignKind.END, Token!.Start, Token.End));
        else if (Token is BlockEnd)
            Add(SignKind.END);
        else
            throw Unexpected("While parsing a block collection, did not find expected '-' indicator.");
    }

    void ReadRows()
    {
        while (Token is Key or Value)
        {
            ReadOne<Key>();
            ReadOne<Value>();
        }
        if (Token is not BlockEnd)
            throw Unexpected("While parsing a block mapping, did not find expected key.");
        Add(SignKind.END);

        // Adds exactly one node, or an empty word if the key or value is missing. "a:" followed by
        // "b: 1" gives a, an empty word, b and 1, so the pairs stay in step.
        void ReadOne<T>() where T : Token
        {
            var place = Token!.Start;
            if (Token is T)
            {
                // An empty value is placed right behind its colon, not at the next row.
                place = Token.End;
                _scanner.MoveNext();
                if (Token is not (Key or Value or BlockEnd))
                {
                    ReadNode(isBlock: true, isIndentless: true);
                    return;
                }
            }
            AddNothing(place);
        }
    }

    void ReadFlowList()
    {
        // A comma before the closing bracket is allowed: "[a, b,]" gives two items, as the bracket
        // after the comma adds nothing.
        for (var isFirst = true; Token is not FlowSequenceEnd; isFirst = false)
        {
            if (!isFirst)
                Separate<FlowSequenceEnd>("While parsing a flow sequence, did not find expected ',' or ']'.");
            if (Token is Key)
            {
                // A single pair is a map of its own.
                _all.Add(new(SignKind.MAP, Token.Start, Token.End));
                ReadPair(Token is FlowSequenceEnd);
                // The pair has no closing token of its own, so the comma or bracket after it is
                // left for the loop. "[a: 1]" gives LIST, MAP, a, 1, END, END.
                _all.Add(new(SignKind.END, Token!.Start, Token.End));
            }
            else if (Token is not FlowSequenceEnd)
                ReadNode(isBlock: false, isIndentless: false);
        }
        Add(SignKind.END);
    }

    void ReadFlowMap()
    {
        for (var isFirst = true; Token is not FlowMappingEnd; isFirst = false)
        {
            if (!isFirst)
                Separate<FlowMappingEnd>("While parsing a flow mapping, did not find expected ',' or '}'.");
            if (Token is Key)
                ReadPair(isOver: false);
            else if (Token is not FlowMappingEnd)
            {
                ReadNode(isBlock: false, isIndentless: false);
                // A name alone is a key without a value: "{a: 1, b}" gives a, 1, b and an empty
                // word.
                AddNothing(Token!.Start);
            }
        }
        Add(SignKind.END);
    }

    /// <summary>
    /// Begins on the key token and adds two nodes, the key and the value, whichever of them is
    /// written.
    /// </summary>
    void ReadPair(bool isOver)
    {
        _scanner.MoveNext();
        ReadUnless(Token is Value);
        if (Token is Value)
        {
            _scanner.MoveNext();
            ReadUnless(false);
        }
        else
            AddNothing(Token!.Start);

        void ReadUnless(bool isMissing)
        {
            // A comma or closing bracket where a node should begin means that it was left out. The
            // token stays for the loop outside.
            if (isMissing || isOver || Token is FlowEntry or FlowMappingEnd or FlowSequenceEnd)
                AddNothing(Token!.Start);
            else
                ReadNode(isBlock: false, isIndentless: false);
        }
    }

    void Separate<TEnd>(string reason) where TEnd : Token
    {
        // The loops test for the closing bracket before they come here, so only a comma can be
        // right.
        if (Token is not FlowEntry)
            throw Unexpected(reason);
        _scanner.MoveNext();
    }

    void Add(SignKind kind) => Add(kind, Token!.Start, false);

    /// <summary>
    /// For signs that take up one token: it gives the sign its end and is then used up, in this
    /// order, since the end is read from the token at hand.
    /// </summary>
    void Add(SignKind kind, Mark start, bool isMarked)
    {
        _all.Add(new(kind, start, Token!.End, IsMarked: isMarked));
        _scanner.MoveNext();
    }

    /// <summary>
    /// Has no length and leaves the scanner alone, because nothing in the text belongs to it.
    /// </summary>
    void AddNothing(Mark place) => _all.Add(new(SignKind.WORD, place, place));
}
