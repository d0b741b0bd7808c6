using Zoqa.Engine;

namespace Zoqa.Developer;

/// <summary>
/// All lines of the log, until they need too much room: then it begins anew. Any thread may write; the main thread collects them in
/// each frame, seen or not.
/// </summary>
public sealed class LogBook : IDisposable
{
    /// <summary>The setting by which another scene begins with an empty book.</summary>
    internal const string ClearsOnScene = "Reporter_clearOnNewSceneLoaded";

    const int MostMegabytes = 20, MostCharactersOfLine = 16_000;

    /// <summary>Of lines that no frame collects.</summary>
    const int MostWaiting = 100_000;

    readonly Lock gate = new();
    readonly List<LogLine> lines = [], folded = [];
    readonly Dictionary<(LogKind, string, string), LogLine> firsts = [];
    readonly int[] counts = new int[Enum.GetValues<LogKind>().Length], foldedCounts = new int[Enum.GetValues<LogKind>().Length];
    List<LogLine> waiting = [], collected = [];
    long characters;
    string scene = "";

    public LogBook() => Log.Written += Write;

    public IReadOnlyList<LogLine> Lines => lines;

    /// <summary>Of equal lines only the first, which knows how many there are.</summary>
    public IReadOnlyList<LogLine> Folded => folded;

    public bool HasErrors => Count(LogKind.Error) + Count(LogKind.CustomError) > 0;

    /// <summary>Rises whenever lines come or go.</summary>
    public int Version { get; private set; }

    /// <summary>How often all lines have gone. In between they only come.</summary>
    public int Clears { get; private set; }

    public int Count(LogKind kind, bool isFolded = false) => (isFolded ? foldedCounts : counts)[(int)kind];

    public void Dispose() => Log.Written -= Write;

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

    /// <summary>Writes all lines into a file of the player's folder.</summary>
    /// <returns>Its path.</returns>
    public string Save()
    {
        var path = Path.Combine(Platform.UserFolder, "logs.txt");
        AtomicFile.Write(path, System.Text.Encoding.UTF8.GetBytes(string.Concat(lines.Select(static line => $"{line.Kind}\n{line.Text}\n\n"))));
        return path;
    }

    /// <summary>Shows the log file of another run in the place of this one's lines; its latest, when it has more than fit.</summary>
    public void Read(string path)
    {
        Clear();
        lock (gate)
            waiting.Clear();
        foreach (var row in File.ReadLines(path).TakeLast(MostWaiting))
            if (row.Split(' ', 3) is [_, var level, var text] && Enum.TryParse<LogLevel>(level, out var known))
                Write(known, text);
            else
                Write(LogLevel.Info, row);
    }

    void Write(LogLevel level, string text)
    {
        var line = LogLine.Of(level, text.Length > MostCharactersOfLine ? text[..MostCharactersOfLine] + "......" : text);
        lock (gate)
            if (waiting.Count < MostWaiting)
                waiting.Add(line);
    }

    void Add(LogLine line)
    {
        characters += line.Text.Length;
        if (characters * sizeof(char) > MostMegabytes << 20)
        {
            Clear();
            Log.Info($"Memory Usage Reach{MostMegabytes} mb So It is Cleared");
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
