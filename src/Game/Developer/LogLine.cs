using System.Text.RegularExpressions;
using Zoqa.Engine;

namespace Zoqa.Developer;

public enum LogKind
{
    Log,
    Warning,
    Error,

    /// <summary>An error that was not caused by the game.</summary>
    CustomError,
}

/// <summary>A line of the log, and the state of the game when it was written.</summary>
public sealed partial record LogLine(LogLevel Level, string Text)
{
    public LogKind Kind { get; } = Level == LogLevel.Error && IsExternal(Text) ? LogKind.CustomError : (LogKind)Level;

    /// <summary>The first line of the text, without <see cref="Stamp"/>.</summary>
    public string Title { get; } = TitleOf(Text);

    /// <summary>The text after the first line, such as a stack trace.</summary>
    public string Trace => Text.IndexOf('\n') is >= 0 and var end ? Text[end..] : "";

    /// <summary>
    /// The time and frame that the framework writes before a line, such as "[12:00:01:250-17]"; empty if there are none.
    /// </summary>
    public string Stamp => Text[..StampLength(Text)];

    /// <summary>How often this line was written. Only counted in the first of several equal lines.</summary>
    public int Times { get; internal set; } = 1;

    /// <summary>Seconds since the start of the game.</summary>
    public double Moment { get; init; }

    public string Scene { get; init; } = "";

    public int Fps { get; init; }

    /// <summary>Size of the heap in megabytes.</summary>
    public long Heap { get; init; }

    /// <param name="text">The text. Its colour tags are removed, because they only suit a dark background.</param>
    public static LogLine Of(LogLevel level, string text) => new(level, Colours().Replace(text, ""));

    static bool IsExternal(string error) => Tag().Match(error) is { Success: true } tag && tag.Groups[1].Value == CLog.ExternalErrorTag;

    static string TitleOf(string text)
    {
        var from = StampLength(text);
        var end = text.IndexOf('\n', from);
        return end < 0 ? text[from..] : text[from..end];
    }

    static int StampLength(string text) => text.Length > 1 && text[0] == '[' && char.IsDigit(text[1]) ? text.IndexOf(']') + 1 : 0;

    /// <summary>Finds the tag of a line, which is in the second pair of brackets.</summary>
    [GeneratedRegex(@"^[^\]]*\][^\[]*\[([^\]]*):\]")]
    private static partial Regex Tag();

    [GeneratedRegex("</?color[^>]*>")]
    private static partial Regex Colours();
}
