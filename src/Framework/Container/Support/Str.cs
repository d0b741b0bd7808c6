using System.Text.RegularExpressions;

namespace Zoqa.Container;

/// <summary>Text operations. Comparisons are ordinal unless another comparison is passed.</summary>
public static class Str
{
    public enum PadType
    {
        Both,
        Left,
        Right,
    }

    const string LettersAndDigits = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789";

    const int MaxLevenshteinLength = 255;

    /// <summary>Returns the method name at the end of a call: "Echo" for "Shop.Echo()".</summary>
    public static string Method(string? name)
    {
        if (string.IsNullOrEmpty(name))
            return "";

        static bool IsIdentifier(char c) => char.IsAsciiLetterOrDigit(c) || c == '_';

        var end = name.Length;
        while (end > 0 && !IsIdentifier(name[end - 1]))
            end--;
        var start = end;
        while (start > 0 && IsIdentifier(name[start - 1]))
            start--;
        return name[start..end].TrimStart("0123456789".ToCharArray());
    }

    /// <summary>Whether a value matches a pattern, in which an asterisk stands for any text.</summary>
    public static bool Is(string? pattern, string? value) =>
        pattern == value || Regex.IsMatch(value!, $"^{AsteriskWildcard(pattern!)}$");

    public static bool Is(string[]? patterns, object? value) =>
        patterns is not null && value is not null && patterns.Any(pattern => Is(pattern, value.ToString()));

    /// <summary>Converts a pattern with asterisks to a regular expression.</summary>
    public static string AsteriskWildcard(string pattern) => Regex.Escape(pattern).Replace("\\*", ".*?");

    public static string[] Split(string? text, int length) =>
        [.. (text ?? "").Chunk(Math.Max(1, length)).Select(chunk => new string(chunk))];

    public static string Repeat(string? text, int count) =>
        string.Concat(Enumerable.Repeat(text, Math.Max(0, count)));

    public static string Shuffle(string? text, int? seed = null)
    {
        var characters = (text ?? "").ToCharArray();
        StrArrSupport.CreateRandom(seed).Shuffle(characters);
        return new string(characters);
    }

    /// <summary>Counts the occurrences that do not overlap. A negative start or length counts from the end.</summary>
    public static int SubstringCount(
        string? text,
        string? sub,
        int start = 0,
        int? length = null,
        StringComparison comparison = StringComparison.Ordinal)
    {
        if (string.IsNullOrEmpty(text) || string.IsNullOrEmpty(sub))
            return 0;

        StrArrSupport.ClampRange(text.Length, ref start, ref length);
        var end = start + length.Value;
        var count = 0;
        while (start < end && text.IndexOf(sub, start, end - start, comparison) is >= 0 and var found)
        {
            count++;
            start = found + sub.Length;
        }

        return count;
    }

    public static string Reverse(string text)
    {
        var characters = text.ToCharArray();
        Array.Reverse(characters);
        return new string(characters);
    }

    public static string Pad(int length, string? text, string? padText, PadType type)
    {
        text ??= "";
        var need = length - text.Length;
        if (need < 1)
            return text;

        var left = type switch
        {
            PadType.Left => need,
            PadType.Right => 0,
            _ => need / 2,
        };
        var pad = string.IsNullOrEmpty(padText) ? " " : padText;
        string Fill(int count) => Repeat(pad, count / pad.Length + 1)[..count];
        return Fill(left) + text + Fill(need - left);
    }

    /// <summary>Returns the part after the first occurrence of a text, or everything if the text does not occur.</summary>
    public static string After(string? text, string? search)
    {
        if (string.IsNullOrEmpty(text) || string.IsNullOrEmpty(search))
            return text ?? "";

        var found = text.IndexOf(search, StringComparison.Ordinal);
        return found < 0 ? text : text[(found + search.Length)..];
    }

    public static bool Contains(string? text, params string[]? needles) =>
        text is not null && needles is not null && needles.Any(text.Contains);

    public static string Replace(string?[]? matches, string? replacement, string? text) =>
        string.IsNullOrEmpty(text)
            ? ""
            : (matches ?? []).OfType<string>().Aggregate(text, (current, match) => current.Replace(match, replacement));

    public static string ReplaceFirst(string? match, string? replacement, string? text) =>
        ReplaceAt(text?.IndexOf(match ?? "", StringComparison.Ordinal), match, replacement, text);

    public static string ReplaceLast(string? match, string? replacement, string? text) =>
        ReplaceAt(text?.LastIndexOf(match ?? "", StringComparison.Ordinal), match, replacement, text);

    static string ReplaceAt(int? found, string? match, string? replacement, string? text) =>
        found is not >= 0 || string.IsNullOrEmpty(match) || string.IsNullOrEmpty(text)
            ? text ?? ""
            : text.Remove(found.Value, match.Length).Insert(found.Value, replacement ?? "");

    /// <summary>Returns a random text of letters and digits.</summary>
    public static string Random(int length, int? seed = null) =>
        StrArrSupport.CreateRandom(seed).GetString(LettersAndDigits, Math.Max(1, length));

    /// <summary>Shortens a text to a length, which includes the ending.</summary>
    /// <param name="separator">Text or regular expression at whose last occurrence the text is cut, if there is one.</param>
    public static string? Truncate(string? text, int length, object? separator = null, string? ending = null)
    {
        if (text is null || text.Length < length)
            return text;

        ending ??= "...";
        var keep = length - ending.Length;
        return keep < 1 ? ending : text[..CutPosition(text, keep, separator)] + ending;
    }

    static int CutPosition(string text, int keep, object? separator)
    {
        var cut = text[..keep];
        if (separator is Regex expression)
        {
            var fromRight = expression.RightToLeft
                ? expression
                : new Regex(expression.ToString(), expression.Options | RegexOptions.RightToLeft);
            var match = fromRight.Match(cut);
            return match.Success ? match.Index : keep;
        }

        var word = separator?.ToString();
        if (string.IsNullOrEmpty(word) || text.IndexOf(word, StringComparison.Ordinal) == keep)
            return keep;

        var last = cut.LastIndexOf(word, StringComparison.Ordinal);
        return last < 0 ? keep : last;
    }

    /// <summary>Number of single-character edits between two texts; -1 if one of them is null or too long.</summary>
    public static int Levenshtein(string? a, string? b)
    {
        if (a is not { Length: <= MaxLevenshteinLength } || b is not { Length: <= MaxLevenshteinLength })
            return -1;

        var above = Enumerable.Range(0, b.Length + 1).ToArray();
        var row = new int[b.Length + 1];
        foreach (var character in a)
        {
            row[0] = above[0] + 1;
            for (var i = 0; i < b.Length; i++)
            {
                var replaced = above[i] + (character == b[i] ? 0 : 1);
                row[i + 1] = Math.Min(replaced, Math.Min(row[i], above[i + 1]) + 1);
            }

            (above, row) = (row, above);
        }

        return above[b.Length];
    }

    /// <summary>Joins each element with all those before it, in place: with "/", a, b, c becomes a, a/b, a/b/c.</summary>
    public static string[] JoinList(string[]? list, string? separator)
    {
        list ??= [];
        for (var i = 1; i < list.Length; i++)
            list[i] = list[i - 1] + separator + list[i];
        return list;
    }

    public static string[] JoinList(string[]? list, char separator) => JoinList(list, separator.ToString());
}
