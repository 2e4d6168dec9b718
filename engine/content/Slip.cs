/*
 * Turns the place and reason at which a parser gave up into a line number and advice in plain
 * words. Find takes the first answer from a row of checks: Sign and OpenEnd go over the whole
 * text, Usual and Misfit look at the reported line and what stands above it, and the parser's
 * reason is put into plain words when all four find nothing. Their order matters: Misfit compares
 * depths by counting blanks, after Sign has ruled out tabs there. Line numbers count from 1, but
 * Usual and Misfit take an index that counts from 0.
 */
using System.Text.RegularExpressions;

namespace ENGINE.CONTENT;

/// <summary>Finds what somebody forgot in lines that can't be read, and says it in their words. Lines count from 1.</summary>
static class Slip
{
    static readonly Regex _quoted = new("\"[^\"]*\"");

    /// <summary>What people forget within a line. Texts in quotes and comments are left out of it before.</summary>
    static readonly (Regex Sign, string Text)[] _usual =
    [
        (new("[“”„]"), "a text stands in straight quotes: \""),
        (new(@"([^\s{\[,]+:)[\[{""]"), "write a blank after the colon of $1"),
        (new(@",\s*(,|$)"), "there is a comma too many"),
        (new(@"^\s*-([^\s\d-][^:]*)"), "write a blank after the - of $1"),
        (new(@"[{,][^,{}\[\]]*: [^,{}\[\]]* ([^\s,{}\[\]]+): "), "there is a comma missing before $1"),
        (new(@"^[^{\[]*: """",|[:,{\[-]\s*""""\s*[^\s,:}\]#]"), "the quotes must stand around the whole text"),
        (new(@"[}\]]\s*([^\s,:}\]#].*)"), "this can't stand behind a bracket: $1"),
    ];

    /// <summary>What the parser says, and what it means.</summary>
    static readonly (string Reason, string Text)[] _reasons =
    [
        ("cannot start any token", "a text that begins with a sign must stand in quotes"),
        ("'-' indicator", "this line stands among the items of a list, but begins with no -"),
        ("sequence entries are not allowed", "a list begins in a line of its own, or stands between [ and ]"),
        ("plain scalar value, found invalid mapping", "a line holds one name with a colon, more only between braces"),
    ];

    /// <summary>The first line that is set in by a tab, or that was saved in a way that loses letters.</summary>
    public static (int Line, string Text)? Sign(string lines)
    {
        var number = 0;
        foreach (var line in lines.AsSpan().EnumerateLines())
        {
            number++;
            // The cut keeps what stands before the first letter, so a tab behind some blanks is
            // found too. In a blank line the cut is the whole line, so such lines are passed over.
            if (line[..^line.TrimStart().Length].ContainsAnyExcept(' ') && !line.IsWhiteSpace())
                return (number, "this line begins with a tab: write two blanks for each step");
            if (line.ContainsAny('\0', '\ufffd'))
                return (number, "there are letters here that can't be read: save the file as UTF-8");
        }
        return null;
    }

    /// <summary>The parser knows only where it gave up, and why.</summary>
    public static (int Line, string Text) Find(string text, int line, string reason)
    {
        var lines = text.Split('\n');
        // The line given back may differ from the parser's, as the first two checks ignore where
        // it stopped. If no known reason is contained in the parser's, FirstOrDefault gives a pair
        // whose Text is null, and the last two texts are tried.
        return Sign(text) ?? OpenEnd(text) ?? Usual(lines, line - 1) ?? Misfit(lines, line - 1)
            ?? (line, _reasons.FirstOrDefault(known => reason.Contains(known.Reason)).Text is { } plain ? plain
                : lines.ElementAtOrDefault(line - 1)?.TrimStart() is ['-', ..] ? "a list can't begin here: the name before it is missing, or has a value already"
                : $"can't be read: look at the blanks, colons, braces and quotes here and in the line before. {reason}");
    }

    static (int, string)? Usual(string[] lines, int at)
    {
        // The reported line goes before the one above it. An index outside the text, like -1 above
        // the first line, reads as an empty line, which no sign matches.
        foreach (var number in new[] { at, at - 1 })
        {
            // Name: "a, b: c" # x becomes Name: "", so that commas and colons in texts or comments
            // set off no sign. The empty pair stays because two of the signs look for it.
            var line = _quoted.Replace(lines.ElementAtOrDefault(number) ?? "", "\"\"").Split(" #")[0];
            // The first sign in the order of the table wins. Size:[1, 2] matches the second, and
            // Result puts "Size:" in the place of $1.
            foreach (var (sign, text) in _usual)
                if (sign.Match(line) is { Success: true } match)
                    return (number + 1, match.Result(text));
        }
        return null;
    }

    /// <summary>A line that can't follow the one above it.</summary>
    static (int, string)? Misfit(string[] lines, int at)
    {
        var above = at - 1;
        // Blank lines and comments have no depth or colon to compare with. The test for blank
        // lines must come first, or [0] would fail on an empty text.
        while (above >= 0 && (string.IsNullOrWhiteSpace(lines[above]) || lines[above].TrimStart()[0] == '#'))
            above--;
        // The line above is blamed first. Speed:3 has no colon with a blank behind it, so it gets
        // the advice about the blank; Speed 3 has none at all. An empty line yields '-' from
        // FirstOrDefault and is skipped like a list item.
        foreach (var wrong in new[] { above, at })
            if (wrong >= 0 && wrong < lines.Length && lines[wrong].Trim() is var line && Colons(line) == 0 && !"-{}[]\"'".Contains(line.FirstOrDefault('-')))
                return (wrong + 1, line.Contains(':') ? $"write a blank after the colon of {line}" : $"there is a colon missing: {line}");
        if (at < 0 || at >= lines.Length)
            return null;
        if (Colons(lines[at]) > 1 && !lines[at].AsSpan().ContainsAny("{}[]"))
            return (at + 1, "a text that holds a colon must stand in quotes");
        // Being set in less than the line above is normal by itself. It counts as wrong here
        // because the parser stopped at this line and the checks before found nothing.
        var (own, other) = (Depth(lines[at]), above < 0 ? 0 : Depth(lines[above]));
        return own > other && above >= 0 && !lines[above].TrimEnd().EndsWith(':') ? (at + 1, "this line is set in too far: the one above it has a value already")
            : own < other ? (at + 1, "this line must begin exactly below one of those above it")
            : null;
    }

    /// <summary>
    /// The added blank makes a colon at the end count: "Size:" gives 1, "a: b: c" gives 2, "18:00"
    /// gives 0.
    /// </summary>
    static int Colons(string line) => (line.TrimEnd() + ' ').Split(": ").Length - 1;

    static int Depth(string line) => line.Length - line.TrimStart().Length;

    /// <summary>A bracket or a quote without its partner, or a brace without the colon before it.</summary>
    static (int, string)? OpenEnd(string lines)
    {
        var open = new List<(char Sign, int Line)>();
        // quote is the open quote or \0, before is the last sign that is no blank, and item is
        // where the text since the last comma, opening bracket or line break begins.
        var (number, quote, quoteLine, before, item) = (1, '\0', 0, '\n', 0);
        (int, string)? lacksColon = null;
        for (var i = 0; i < lines.Length; i++)
        {
            var sign = lines[i];
            if (sign == '\n')
                number++;
            if (quote != '\0')
            {
                // Only between double quotes does a backslash take the next sign with it. A line
                // break ends the search with quote still set, which is how the result below knows
                // that the text was left open.
                if (sign == '\\' && quote == '"')
                    i++;
                else if (sign == quote)
                    quote = '\0';
                else if (sign == '\n')
                    break;
                continue;
            }
            if (sign == '#' && (i == 0 || char.IsWhiteSpace(lines[i - 1])))
            {
                // Stops one short of the line break, so that the loop's own step lands on it and
                // the line is counted.
                i = lines.IndexOf('\n', i) is var end && end < 0 ? lines.Length : end - 1;
                continue;
            }
            // A quote opens a text only where a value or name can begin. In don't the sign before
            // is an n, so the quote is a plain letter.
            if (sign is '"' or '\'' && before is '\n' or ':' or ',' or '[' or '{' or '-' or '"')
                (quote, quoteLine) = (sign, number);
            else if (sign is '{' or '[')
            {
                // Size [1, 2] leaves "Size" without a colon, while "- [" leaves nothing once
                // trimmed. The first find is kept, but given back only if all quotes and brackets
                // have their partners.
                if (lines[item..i].Trim(' ', '-') is { Length: > 0 } name && Colons(name) == 0)
                    lacksColon ??= (number, $"there is a colon missing before the {sign}: {name}: {sign}");
                open.Add((sign, number));
            }
            else if (sign is '}' or ']')
            {
                if (open.Count == 0)
                    return (number, $"there is one {sign} too many");
                // In [1, 2} the innermost open sign is [, so its line is named and not that of the
                // }.
                var (partner, line) = open[^1];
                if (partner != (sign == '}' ? '{' : '['))
                    return (line, NotClosed(partner));
                open.RemoveAt(open.Count - 1);
            }
            if (sign is '{' or '[' or ',' or '\n')
                item = i + 1;
            if (!char.IsWhiteSpace(sign) || sign == '\n')
                before = sign;
        }
        return quote != '\0' ? (quoteLine, $"the text that begins with {quote} has no {quote} at its end")
            : open.Count > 0 ? (open[0].Line, NotClosed(open[0].Sign))
            : lacksColon;
    }

    static string NotClosed(char sign) => $"a {sign} is never closed: there is a {(sign == '{' ? '}' : ']')} missing";
}
