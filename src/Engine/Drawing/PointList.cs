/*
 * Turns points into text and back, both in the invariant culture, so that a decimal comma can't be
 * mistaken for the one between x and y.
 */
using System.Globalization;
using System.Numerics;

namespace Zoqa.Engine.Drawing;

/// <summary>Reads and writes points in the form that templates use: "x,y x,y".</summary>
static class PointList
{
    public static string Write(IEnumerable<Vector2> points) =>
        string.Join(' ', points.Select(static p => string.Create(CultureInfo.InvariantCulture, $"{p.X},{p.Y}")));

    /// <summary>
    /// Refills the caller's list in place; on a malformed point it throws, leaving only the points
    /// before that one.
    /// </summary>
    public static void Read(string text, List<Vector2> points)
    {
        points.Clear();
        foreach (var point in text.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            // Splits at the first comma: "1,2,3" fails, because NumberStyles.Float takes no
            // thousands separators in "2,3".
            var comma = point.IndexOf(',');
            if (comma < 0 || !TryParse(point.AsSpan(0, comma), out var x) || !TryParse(point.AsSpan(comma + 1), out var y))
                throw new FormatException($"'{point}' is no point; write x,y");
            points.Add(new(x, y));
        }
    }

    static bool TryParse(ReadOnlySpan<char> text, out float value) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out value);
}
