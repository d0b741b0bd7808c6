using System.Runtime.InteropServices;

namespace Zoqa.Engine.Typography;

/// <summary>
/// Improves the line breaks of a text without changing the number of lines: lines are about equally long, end where readers
/// pause, and the last one is not a single short word.
/// </summary>
static class LineBalance
{
    /// <summary>The best way to end a certain line at a certain break.</summary>
    /// <param name="Cost">Cost of this line and all lines before it.</param>
    /// <param name="From">Index of the break where the line begins.</param>
    readonly record struct Solution(float Cost, int From, TextLine Line);

    /// <summary>Width that the last line should have at least, relative to the font size.</summary>
    const float MinLastWidth = 2.1f;

    /// <summary>Number of lines that are balanced at the end of a paragraph. More would take too long.</summary>
    const int MaxLines = 24;

    static readonly List<int> breaks = [];
    static readonly List<Solution> solutions = [];

    /// <param name="limit">Maximum width of a line, relative to the font size.</param>
    public static void Apply(ShapedText text, float limit, Span<TextLine> lines)
    {
        var first = 0;
        for (var next = 1; next <= lines.Length; next++)
        {
            // Within a paragraph, a line begins where the last one has ended. Between paragraphs, there is a line break.
            if (next < lines.Length && lines[next].Start == lines[next - 1].End)
                continue;
            if (next > first + 1)
                Balance(text, limit, lines[Math.Max(first, next - MaxLines)..next]);
            first = next;
        }
    }

    /// <param name="lines">The last lines of a paragraph.</param>
    static void Balance(ShapedText text, float limit, Span<TextLine> lines)
    {
        var average = 0f;
        foreach (var line in lines)
            average += line.Width / lines.Length;
        FindBreaks(text, lines[0].Start, lines[^1].End);
        var count = breaks.Count;
        // A table with one column for each break. Its rows hold the solutions for 0 lines, 1 line and so on.
        CollectionsMarshal.SetCount(solutions, (lines.Length + 1) * count);
        var table = CollectionsMarshal.AsSpan(solutions);
        table.Fill(new(float.PositiveInfinity, 0, default));
        table[0] = default;
        for (var to = 1; to < count; to++)
        {
            var breakCost = to < count - 1 ? text.BreakCostAt(breaks[to]) : 0;
            for (var from = to - 1; from >= 0 && text.LineOf(breaks[from], breaks[to]) is var line && line.Width <= limit; from--)
            {
                var deviation = line.Width / average - 1;
                var shortCost = to == count - 1 && line.Width < MinLastWidth ? 1 : 0;
                for (var row = 0; row < lines.Length; row++)
                {
                    var cost = table[row * count + from].Cost + deviation * deviation + breakCost + shortCost;
                    ref var best = ref table[(row + 1) * count + to];
                    if (cost < best.Cost)
                        best = new(cost, from, line);
                }
            }
        }
        if (float.IsInfinity(table[^1].Cost))
            return;
        for (int row = lines.Length, to = count - 1; row > 0; row--)
            (_, to, lines[row - 1]) = table[row * count + to];
    }

    static void FindBreaks(ShapedText text, int start, int end)
    {
        breaks.Clear();
        breaks.Add(start);
        for (var i = start + 1; i < end; i++)
            if (text.MayBreakBefore(i))
                breaks.Add(i);
        breaks.Add(end);
    }
}
