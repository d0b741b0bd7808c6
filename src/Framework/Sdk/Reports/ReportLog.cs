using Zoqa.Engine;

namespace GameFrame;

/// <param name="Text">Values of the report as JSON, or a label.</param>
public readonly record struct ReportLine(DateTime Time, string Name, string Text);

/// <summary>Keeps the latest reports of this run in memory. They are not saved and not sent anywhere.</summary>
public sealed class ReportLog
{
    /// <summary>Name of the setting that lists the reports that <see cref="AddOnce"/> has added.</summary>
    public const string Once = "reported-once";

    const int MaxLines = 500;

    readonly Queue<ReportLine> lines = [];

    /// <summary>The latest reports, from the oldest to the newest.</summary>
    public IReadOnlyCollection<ReportLine> Latest => lines;

    public void Add(string name, string text)
    {
        if (lines.Count == MaxLines)
            lines.Dequeue();
        lines.Enqueue(new(Platform.UtcNow, name, text));
    }

    /// <summary>Adds a report, unless one with this name and kind was added before, even in an earlier run.</summary>
    public void AddOnce(string name, string text, string kind = "")
    {
        var known = Prefs.Get(Once);
        var mark = $"{name} {kind};";
        if (known.Contains(mark, StringComparison.Ordinal))
            return;
        Prefs.Set(Once, known + mark);
        Add(name, text);
    }
}
