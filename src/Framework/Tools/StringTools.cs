using System.Globalization;
using System.Text.RegularExpressions;

namespace GameFrame;

/// <summary>Functions for texts: regular expressions, placeholders and version numbers.</summary>
public static partial class StringTools
{
    /// <summary>Searches a text for a regular expression; returns null if nothing matches.</summary>
    public static string? GetFirstMatch(string? text, string? pattern) => GetAllMatchs(text, pattern)?[0];

    /// <inheritdoc cref="GetFirstMatch"/>
    public static string[]? GetAllMatchs(string? text, string? pattern)
    {
        if (string.IsNullOrEmpty(text) || string.IsNullOrEmpty(pattern))
            return null;
        var matches = Regex.Matches(text, pattern);
        return matches.Count == 0 ? null : [.. matches.Select(static match => match.Value)];
    }

    public static string? Replace(string? text, string? pattern, string? replacement) =>
        string.IsNullOrEmpty(text) || string.IsNullOrEmpty(pattern) || string.IsNullOrEmpty(replacement)
            ? null
            : Regex.Replace(text, pattern, replacement);

    public static string? RemoveReturn(string? text) =>
        string.IsNullOrEmpty(text) ? null : text.Replace("\r", "").Replace("\n", "");

    public static string[]? Split(string? text, string? pattern) =>
        string.IsNullOrEmpty(text) || string.IsNullOrEmpty(pattern) ? null : Regex.Split(text, pattern);

    public static string[]? SplitStr(string? text, char separator) =>
        string.IsNullOrEmpty(text) ? null : text.Split(separator);

    public static bool IsNumber(string text) => Number().IsMatch(text);

    /// <summary>Returns the text after the last dot; null if there is none.</summary>
    public static string? GetExName(string text) => GetFirstMatch(text, @"(?<=\.)[^\.]+$");

    public static string RemoveExName(string text) => GetFirstMatch(text, @".+(?=\.)") ?? text;

    public static string ChangePathFormat(string path) => path.Replace('\\', '/');

    /// <summary>
    /// Cuts off a text before the n-th occurrence of a character, counted from 0. If there are fewer, the last one is used.
    /// </summary>
    public static string SubstringIndexOf(string text, char character, int n)
    {
        var cut = -1;
        for (var found = text.IndexOf(character); found >= 0 && n >= 0; found = text.IndexOf(character, found + 1), n--)
            cut = found;
        return cut < 0 ? text : text[..cut];
    }

    /// <summary>Fills in the placeholders "{0}", "{1}" and so on. Those without an argument remain in the text.</summary>
    public static string Format(string text, params object?[] args) => Placeholder().Replace(text, match =>
    {
        var hasArgument = int.TryParse(match.Groups[1].ValueSpan, out var index) && index < args.Length;
        return hasArgument ? args[index]?.ToString() ?? "" : match.Value;
    });

    /// <summary>Whether the first version is newer than the second. "1.10" is newer than "1.9", and "1.0" equals "1".</summary>
    public static bool isNeedUpdata(string versionA, string? versionB)
    {
        if (string.IsNullOrEmpty(versionB))
            return true;
        string[] a = versionA.Split('.'), b = versionB.Split('.');
        for (var i = 0; i < Math.Max(a.Length, b.Length); i++)
            if (Part(a, i) != Part(b, i))
                return Part(a, i) > Part(b, i);
        return false;
    }

    public static int[] String2Unicodes(string text) => [.. text.Select(static character => (int)character)];

    static int Part(string[] version, int i) => i < version.Length ? int.Parse(version[i], CultureInfo.InvariantCulture) : 0;

    [GeneratedRegex(@"^\-?[0-9]+(\.[0-9]*)?$")]
    private static partial Regex Number();

    [GeneratedRegex(@"\{([0-9]+)\}")]
    private static partial Regex Placeholder();
}
