using Zoqa.Engine;

namespace GameFrame;

/// <param name="Text">Its keys as JSON, or a label.</param>
public readonly record struct ReportLine(DateTime Time, string Name, string Text);

/// <summary>The latest reports of this run. They are never written to a file, and never leave this machine.</summary>
public sealed class ReportLog
{
    const int Most = 500;

    readonly Queue<ReportLine> lines = [];
    readonly HashSet<(string, string)> onlyOnce = [];

    /// <summary>The oldest first.</summary>
    public IReadOnlyCollection<ReportLine> Latest => lines;

    public void Add(string name, string text)
    {
        if (lines.Count == Most)
            lines.Dequeue();
        lines.Enqueue(new(Platform.UtcNow, name, text));
    }

    /// <summary>Takes one of a kind in each run.</summary>
    public void AddOnce(string name, string text, string kind = "")
    {
        if (onlyOnce.Add((name, kind)))
            Add(name, text);
    }
}
