namespace Zoqa.Content;

/// <summary>Collects the errors in the content, so that all of them can be shown together.</summary>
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

    /// <param name="line">The number of the line, from 1; 0 if the error concerns the whole file.</param>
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

    /// <summary>Returns each error as "file:line: message", sorted by file.</summary>
    public IEnumerable<string> Lines()
    {
        lock (found)
            return [.. found.Distinct().Order().Select(p => p.Line > 0 ? $"{p.File}:{p.Line}: {p.Message}" : $"{p.File}: {p.Message}")];
    }
}
