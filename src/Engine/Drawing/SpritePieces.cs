namespace Zoqa.Engine.Drawing;

/// <summary>A stretch of a sprite along one axis, and where in the frame it goes. All in layout units.</summary>
readonly record struct SpritePiece(float From, float To, float Start, float End);

/// <summary>
/// Cuts one axis of a sprite into the pieces that fill a frame. It counts in doubles, so that neighbours meet at the very same
/// number: where they are rounded apart, neither may draw the pixel between them.
/// </summary>
sealed class SpritePieces
{
    readonly List<SpritePiece> pieces = [];

    public int Count => pieces.Count;

    public SpritePiece this[int index] => pieces[index];

    /// <param name="size">The sprite's whole length, of which only <paramref name="from"/> to <paramref name="to"/> holds pixels.</param>
    /// <param name="first">The margin at the start, <paramref name="last"/> the one at the end.</param>
    /// <param name="scale">How large the margins are drawn.</param>
    public void Cut(SpriteMode mode, float size, float from, float to, float first, float last, double start, double length, double scale)
    {
        pieces.Clear();
        if (mode == SpriteMode.Simple)
            (first, last) = (0, 0);
        var (left, right) = (first * scale, length - last * scale);
        Add(from, MathF.Min(first, to), start, scale);
        if (mode == SpriteMode.Tiled)
        {
            var (step, end) = (size - first - last, start + right);
            for (var at = start + left; at < end && step > 0; at += step)
                Add(MathF.Max(from, first), Math.Min(MathF.Min(to, size - last), first + end - at), at - first, 1);
        }
        else if (size > first + last && right > left)
        {
            // Squeezed, the middle would be blurred otherwise than the margins beside it: it is cut shorter instead.
            var shown = Math.Min(size - first - last, (right - left) / scale);
            var (begin, stretch) = ((size + first - last - shown) / 2, (right - left) / shown);
            Add(Math.Max(from, begin), Math.Min(to, begin + shown), start + left - begin * stretch, stretch);
        }
        Add(MathF.Max(from, size - last), to, start + length - size * scale, scale);
    }

    void Add(double from, double to, double origin, double scale)
    {
        if ((float)to > (float)from)
            pieces.Add(new((float)from, (float)to, (float)(origin + from * scale), (float)(origin + to * scale)));
    }
}
