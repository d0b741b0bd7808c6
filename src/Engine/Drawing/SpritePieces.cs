namespace Zoqa.Engine.Drawing;

/// <summary>
/// A part of a sprite along one axis (From, To), and the part of the frame that it fills (Start, End), in layout units.
/// </summary>
readonly record struct SpritePiece(float From, float To, float Start, float End);

/// <summary>
/// Cuts a sprite along one axis into the pieces that fill a frame. Calculates in doubles, so that each piece begins exactly where
/// the one before ends. A rounding error could leave the pixel between them empty.
/// </summary>
sealed class SpritePieces
{
    readonly List<SpritePiece> pieces = [];

    public int Count => pieces.Count;

    public SpritePiece this[int index] => pieces[index];

    /// <param name="size">Length of the sprite, including transparent parts that its texture leaves out.</param>
    /// <param name="from">Start of the part that has pixels; it ends at <paramref name="to"/>.</param>
    /// <param name="first">Margin at the start; <paramref name="last"/> is the one at the end.</param>
    /// <param name="start">Position at which the frame begins; <paramref name="length"/> is its length.</param>
    /// <param name="scale">Factor by which the margins are enlarged.</param>
    public void Cut(SpriteMode mode, float size, float from, float to, float first, float last, double start, double length, double scale)
    {
        pieces.Clear();
        if (mode == SpriteMode.Simple)
            (first, last) = (0, 0);
        var (left, right) = (first * scale, length - last * scale);
        Add(from, MathF.Min(first, to), start, scale);
        if (mode == SpriteMode.Tiled)
        {
            var step = size - first - last;
            var end = start + right;
            for (var at = start + left; at < end && step > 0; at += step)
                Add(MathF.Max(from, first), Math.Min(MathF.Min(to, size - last), first + end - at), at - first, 1);
        }
        else if (size > first + last && right > left)
        {
            // A middle that is too long is cropped instead of shrunk, because shrinking would make it less sharp than the
            // margins.
            var shown = Math.Min(size - first - last, (right - left) / scale);
            var begin = (size + first - last - shown) / 2;
            var stretch = (right - left) / shown;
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
