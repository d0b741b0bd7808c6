using Zoqa.Engine;

namespace Zoqa.Developer;

/// <summary>The latest lines of the log. Any thread may write; the main thread collects them in each frame, seen or not.</summary>
public sealed class LogBook : IDisposable
{
    public const int MostLines = 4000;

    /// <summary>The setting by which another scene begins with an empty book.</summary>
    internal const string ClearsOnScene = "Reporter_clearOnNewSceneLoaded";

    const int MostCharacters = 4_000_000, MostCharactersOfLine = 16_000;

    readonly Lock gate = new();
    readonly List<LogLine> lines = [];
    readonly int[] counts = new int[Enum.GetValues<LogKind>().Length];
    List<LogLine> waiting = [], collected = [];
    int characters;
    string scene = "";

    public LogBook() => Log.Written += Write;

    public IReadOnlyList<LogLine> Lines => lines;

    public bool HasErrors => Count(LogKind.Error) + Count(LogKind.CustomError) > 0;

    /// <summary>Rises whenever lines come or go.</summary>
    public int Version { get; private set; }

    public int Count(LogKind kind) => counts[(int)kind];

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
        {
            lines.Add(line with { Moment = Time.RealNow, Scene = Scenes.Current, Fps = fps, Heap = heap });
            Count(line, 1);
        }
        collected.Clear();
        ForgetOldest();
        Version++;
    }

    public void Clear()
    {
        lines.Clear();
        Array.Clear(counts);
        characters = 0;
        Version++;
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
        foreach (var row in File.ReadLines(path).TakeLast(MostLines))
            if (row.Split(' ', 3) is [_, var level, var text] && Enum.TryParse<LogLevel>(level, out var known))
                Write(known, text);
            else
                Write(LogLevel.Info, row);
    }

    void Write(LogLevel level, string text)
    {
        var line = LogLine.Of(level, text.Length > MostCharactersOfLine ? text[..MostCharactersOfLine] + "......" : text);
        lock (gate)
            if (waiting.Count < MostLines)
                waiting.Add(line);
    }

    void ForgetOldest()
    {
        var old = 0;
        while (lines.Count - old > MostLines || characters > MostCharacters)
            Count(lines[old++], -1);
        lines.RemoveRange(0, old);
    }

    void Count(LogLine line, int sign)
    {
        counts[(int)line.Kind] += sign;
        characters += sign * line.Text.Length;
    }
}
