namespace GameFrame;

/// <summary>The lines of a list, one after the other on the way that it is scrolled. Distances are counted from its start.</summary>
/// <param name="Size">The length of a cell on that way.</param>
/// <param name="Pitch">From one line to the next.</param>
/// <param name="Gaps">How much farther each line lies for the extra room before it and the lines before; the last holds for all that follow.</param>
readonly record struct ListLines(int Count, int PerLine, float Size, float Pitch, float[] Gaps)
{
    /// <summary>A line that peeps out by less is not seen.</summary>
    const float Tolerance = 0.01f;

    public float Length => StartOf(LineCount);

    int LineCount => (Count + PerLine - 1) / PerLine;

    public float StartOf(int line) => line * Pitch + (Gaps.Length > 0 ? Gaps[Math.Min(line, Gaps.Length - 1)] : 0);

    /// <summary>The entries that lie between two distances.</summary>
    public (int First, int Last) Between(float start, float end)
    {
        var last = LinesBefore(end - Tolerance) - 1;
        var first = Math.Min(LinesBefore(start + Tolerance - Size), last);
        return (Math.Max(first, 0) * PerLine, Math.Min((last + 1) * PerLine, Count) - 1);
    }

    /// <summary>How many lines start before a distance.</summary>
    int LinesBefore(float distance)
    {
        var (low, high) = (0, LineCount);
        while (low < high)
        {
            var middle = (low + high) / 2;
            if (StartOf(middle) < distance)
                low = middle + 1;
            else
                high = middle;
        }
        return low;
    }
}
