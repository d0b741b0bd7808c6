using System.Runtime.InteropServices;

namespace Zoqa.Engine.Typography;

/// <summary>
/// Moves the ends of lines to where readers pause, and makes the lines about equally long: no word stands alone in the
/// last one. Their number stays.
/// </summary>
static class LineBalance
{
    /// <summary>The best way to end a line at some place, when so many lines lie before it.</summary>
    readonly record struct Way(float Cost, int From, TextLine Line);

    /// <summary>A last line shorter than this, as a share of the font size, looks forgotten.</summary>
    const float Forlorn = 2.1f;

    /// <summary>The work grows with the square of them, and nobody sees the shape of more.</summary>
    const int MostLines = 24;

    static readonly List<int> ends = [];
    static readonly List<Way> ways = [];

    public static void Apply(ShapedText text, float limit, Span<TextLine> lines)
    {
        for (int first = 0, next; first < lines.Length; first = next)
        {
            for (next = first + 1; next < lines.Length && lines[next].Start == lines[next - 1].End; next++) ;
            if (next > first + 1)
                Balance(text, limit, lines[Math.Max(first, next - MostLines)..next]);
        }
    }

    /// <param name="lines">The last ones of a paragraph.</param>
    static void Balance(ShapedText text, float limit, Span<TextLine> lines)
    {
        var average = 0f;
        foreach (var line in lines)
            average += line.Width / lines.Length;
        FindEnds(text, lines[0].Start, lines[^1].End);
        var count = ends.Count;
        CollectionsMarshal.SetCount(ways, (lines.Length + 1) * count);
        var table = CollectionsMarshal.AsSpan(ways);
        table.Fill(new(float.PositiveInfinity, 0, default));
        table[0] = default;
        for (var to = 1; to < count; to++)
        {
            var strain = to < count - 1 ? text.StrainAt(ends[to]) : 0;
            for (var from = to - 1; from >= 0 && text.LineOf(ends[from], ends[to]) is var line && line.Width <= limit; from--)
            {
                var uneven = line.Width / average - 1;
                var forlorn = to == count - 1 && line.Width < Forlorn ? 1 : 0;
                for (var row = 0; row < lines.Length; row++)
                    if (table[row * count + from].Cost + uneven * uneven + strain + forlorn is var cost && cost < table[(row + 1) * count + to].Cost)
                        table[(row + 1) * count + to] = new(cost, from, line);
            }
        }
        if (float.IsInfinity(table[^1].Cost))
            return;
        for (int row = lines.Length, to = count - 1; row > 0; row--)
            (_, to, lines[row - 1]) = table[row * count + to];
    }

    static void FindEnds(ShapedText text, int start, int end)
    {
        ends.Clear();
        ends.Add(start);
        for (var i = start + 1; i < end; i++)
            if (text.MayBreakBefore(i))
                ends.Add(i);
        ends.Add(end);
    }
}
