using System.Text.RegularExpressions;
using Zoqa.Engine;

namespace Zoqa.Developer;

public enum LogKind
{
    Log,
    Warning,
    Error,

    /// <summary>An error that is no fault of the game.</summary>
    CustomError,
}

/// <summary>What was logged, and how the game was at that moment.</summary>
public sealed partial record LogLine(LogLevel Level, string Text)
{
    public LogKind Kind { get; } = Level == LogLevel.Error && Tag().Match(Text) is { Success: true } tag && tag.Groups[1].Value == CLog.ForeignError
        ? LogKind.CustomError : (LogKind)Level;

    /// <summary>The first line, without its stamp.</summary>
    public string Title { get; } = TitleOf(Text);

    /// <summary>What follows the first line, such as the way to an error.</summary>
    public string Trace => Text.IndexOf('\n') is >= 0 and var end ? Text[end..] : "";

    /// <summary>The time and frame that the framework writes before a line: "[12:00:01:250-17]", or nothing.</summary>
    public string Stamp => Text[..StampLength(Text)];

    /// <summary>How often the same was logged, for the first of such lines.</summary>
    public int Times { get; internal set; } = 1;

    /// <summary>Seconds since the start.</summary>
    public double Moment { get; init; }

    public string Scene { get; init; } = "";

    public int Fps { get; init; }

    /// <summary>In megabytes.</summary>
    public long Heap { get; init; }

    /// <param name="text">Its colours are for dark terminals.</param>
    public static LogLine Of(LogLevel level, string text) => new(level, Colours().Replace(text, ""));

    static string TitleOf(string text)
    {
        var from = StampLength(text);
        var end = text.IndexOf('\n', from);
        return end < 0 ? text[from..] : text[from..end];
    }

    static int StampLength(string text) => text.Length > 1 && text[0] == '[' && char.IsDigit(text[1]) ? text.IndexOf(']') + 1 : 0;

    /// <summary>It stands between the second brackets.</summary>
    [GeneratedRegex(@"^[^\]]*\][^\[]*\[([^\]]*):\]")]
    private static partial Regex Tag();

    [GeneratedRegex("</?color[^>]*>")]
    private static partial Regex Colours();
}
