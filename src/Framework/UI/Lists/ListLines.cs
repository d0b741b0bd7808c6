namespace GameFrame;

/// <summary>
/// Positions of the lines in a list: rows if it scrolls vertically, otherwise columns. All distances are measured from the start
/// of the list.
/// </summary>
/// <param name="Size">Length of a cell in the scrolling direction.</param>
/// <param name="Pitch">Distance between the starts of two lines.</param>
/// <param name="Gaps">Total additional space before each line. The last value also applies to all further lines.</param>
readonly record struct ListLines(int Count, int PerLine, float Size, float Pitch, float[] Gaps)
{
    /// <summary>A line counts as visible if more than this many layout units of it are within the view.</summary>
    const float Tolerance = 0.01f;

    public float Length => StartOf(LineCount);

    int LineCount => (Count + PerLine - 1) / PerLine;

    public float StartOf(int line) => line * Pitch + (Gaps.Length > 0 ? Gaps[Math.Min(line, Gaps.Length - 1)] : 0);

    /// <summary>Indices of the first and last entry between two distances.</summary>
    public (int First, int Last) Between(float start, float end)
    {
        var last = LinesBefore(end - Tolerance) - 1;
        var first = Math.Min(LinesBefore(start + Tolerance - Size), last);
        return (Math.Max(first, 0) * PerLine, Math.Min((last + 1) * PerLine, Count) - 1);
    }

    /// <summary>Number of lines that start before a distance.</summary>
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
