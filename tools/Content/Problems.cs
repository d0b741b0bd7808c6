namespace Zoqa.Content;

/// <summary>Mistakes in the content, gathered so that all of them can be shown at once.</summary>
public sealed class Problems
{
    readonly List<(string File, int Line, string Message)> found = [];

    public int Count
    {
        get
        {
            lock (found)
                return found.Count;
        }
    }

    /// <param name="line">From 1; 0 when no line is to blame.</param>
    public void Add(string file, int line, string message)
    {
        lock (found)
            found.Add((file, line, message));
    }

    public void Add(Problems others)
    {
        lock (found)
            found.AddRange(others.found);
    }

    /// <summary>One line each, "file:line: message", in the order of the files.</summary>
    public IEnumerable<string> Lines()
    {
        lock (found)
            return [.. found.Distinct().Order().Select(p => p.Line > 0 ? $"{p.File}:{p.Line}: {p.Message}" : $"{p.File}: {p.Message}")];
    }
}
