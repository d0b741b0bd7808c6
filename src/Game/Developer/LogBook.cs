using Zoqa.Engine;

namespace Zoqa.Developer;

/// <summary>
/// Keeps all lines of the log for the developer tools. If they need too much memory, all are deleted. Lines can come from any
/// thread; the main thread adds them in each frame.
/// </summary>
public sealed class LogBook : IDisposable
{
    /// <summary>Name of the setting that deletes all lines when the scene changes.</summary>
    internal const string ClearsOnScene = "Reporter_clearOnNewSceneLoaded";

    const int MaxMegabytes = 20, MaxLineLength = 16_000;

    /// <summary>Maximum number of lines between two frames.</summary>
    const int MaxWaiting = 100_000;

    readonly Lock gate = new();
    readonly List<LogLine> lines = [], folded = [];
    readonly Dictionary<(LogKind, string, string), LogLine> firsts = [];
    readonly int[] counts = new int[Enum.GetValues<LogKind>().Length], foldedCounts = new int[Enum.GetValues<LogKind>().Length];
    List<LogLine> waiting = [], collected = [];
    long characters;
    string scene = "";

    public LogBook() => Log.Written += Write;

    public IReadOnlyList<LogLine> Lines => lines;

    /// <summary>The lines without repetitions. <see cref="LogLine.Times"/> tells how often each was written.</summary>
    public IReadOnlyList<LogLine> Folded => folded;

    public bool HasErrors => Count(LogKind.Error) + Count(LogKind.CustomError) > 0;

    /// <summary>Increases whenever lines are added or deleted.</summary>
    public int Version { get; private set; }

    /// <summary>Increases whenever all lines are deleted. While it stays the same, lines are only added.</summary>
    public int Clears { get; private set; }

    public int Count(LogKind kind, bool isFolded = false) => (isFolded ? foldedCounts : counts)[(int)kind];

    public void Dispose() => Log.Written -= Write;

    /// <summary>Adds the lines that were written since the last call. Call this in each frame.</summary>
    public void Collect(int fps)
    {
        if (scene != Scenes.Current && scene != "" && ToolSettings.Is(ClearsOnScene))
            Clear();
        scene = Scenes.Current;
        lock (gate)
        {
            if (waiting.Count == 0)
                return;
            (waiting, collected) = (collected, waiting);
        }
        var heap = GC.GetTotalMemory(false) >> 20;
        foreach (var line in collected)
            Add(line with { Moment = Time.RealNow, Scene = Scenes.Current, Fps = fps, Heap = heap });
        collected.Clear();
        Version++;
    }

    public void Clear()
    {
        lines.Clear();
        folded.Clear();
        firsts.Clear();
        Array.Clear(counts);
        Array.Clear(foldedCounts);
        characters = 0;
        Version++;
        Clears++;
    }

    /// <summary>Writes all lines into a file in the data folder.</summary>
    /// <returns>The path of the file.</returns>
    public string Save()
    {
        var path = Path.Combine(Platform.UserFolder, "logs.txt");
        AtomicFile.Write(path, System.Text.Encoding.UTF8.GetBytes(string.Concat(lines.Select(static line => $"{line.Kind}\n{line.Text}\n\n"))));
        return path;
    }

    /// <summary>
    /// Replaces the lines with those from the log file of another run. If there are too many, the oldest are left out.
    /// </summary>
    public void Read(string path)
    {
        Clear();
        lock (gate)
            waiting.Clear();
        foreach (var row in File.ReadLines(path).TakeLast(MaxWaiting))
            if (row.Split(' ', 3) is [_, var level, var text] && Enum.TryParse<LogLevel>(level, out var known))
                Write(known, text);
            else
                Write(LogLevel.Info, row);
    }

    void Write(LogLevel level, string text)
    {
        var line = LogLine.Of(level, text.Length > MaxLineLength ? text[..MaxLineLength] + "......" : text);
        lock (gate)
            if (waiting.Count < MaxWaiting)
                waiting.Add(line);
    }

    void Add(LogLine line)
    {
        characters += line.Text.Length;
        if (characters * sizeof(char) > MaxMegabytes << 20)
        {
            Clear();
            Log.Info($"Memory Usage Reach{MaxMegabytes} mb So It is Cleared");
            return;
        }
        lines.Add(line);
        counts[(int)line.Kind]++;
        var words = (line.Kind, line.Title, line.Trace);
        if (!firsts.TryAdd(words, line))
        {
            firsts[words].Times++;
            return;
        }
        folded.Add(line);
        foldedCounts[(int)line.Kind]++;
    }
}
