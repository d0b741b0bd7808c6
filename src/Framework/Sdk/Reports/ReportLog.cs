using Zoqa.Engine;

namespace GameFrame;

/// <param name="Text">Its keys as JSON, or a label.</param>
public readonly record struct ReportLine(DateTime Time, string Name, string Text);

/// <summary>The latest reports of this run. They are never written to a file, and never leave this machine.</summary>
public sealed class ReportLog
{
    /// <summary>The setting that names those of which there is one only.</summary>
    public const string Once = "reported-once";

    const int Most = 500;

    readonly Queue<ReportLine> lines = [];

    /// <summary>The oldest first.</summary>
    public IReadOnlyCollection<ReportLine> Latest => lines;

    public void Add(string name, string text)
    {
        if (lines.Count == Most)
            lines.Dequeue();
        lines.Enqueue(new(Platform.UtcNow, name, text));
    }

    /// <summary>Takes one of a kind, for ever.</summary>
    public void AddOnce(string name, string text, string kind = "")
    {
        var (known, mark) = (Prefs.Get(Once), $"{name} {kind};");
        if (known.Contains(mark, StringComparison.Ordinal))
            return;
        Prefs.Set(Once, known + mark);
        Add(name, text);
    }
}
