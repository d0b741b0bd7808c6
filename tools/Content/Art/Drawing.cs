using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;
using Svg.Skia;

namespace Zoqa.Content.Art;

/// <summary>An SVG drawing as pixels, with the area that is not empty.</summary>
public sealed class Drawing
{
    Drawing(SKBitmap frame, SKRectI content, Vector2 size)
    {
        Frame = frame;
        Content = content;
        Size = size;
    }

    /// <summary>All pixels of the drawing's view box.</summary>
    public SKBitmap Frame { get; }

    /// <summary>
    /// The area of the frame that is not empty, in pixels. Empty pixels around it keep the edges of a moving sprite smooth. Its
    /// sides are even numbers, so that at half size no pixel mixes the edge with empty space. Large pictures end at the frame,
    /// because scenery touches its neighbours.
    /// </summary>
    public SKRectI Content { get; }

    /// <summary>Size of the view box, in layout units.</summary>
    public Vector2 Size { get; }

    /// <summary>Draws an SVG file.</summary>
    /// <param name="scale">Number of pixels per layout unit.</param>
    /// <param name="trim">Whether to leave out the empty space around the picture.</param>
    public static Drawing Of(string svg, float scale, bool trim)
    {
        using var document = new SKSvg();
        using var picture = document.FromSvg(svg) ?? throw new InvalidDataException("this is no drawing");
        var box = picture.CullRect;
        if (box.Width < 1 || box.Height < 1)
            throw new InvalidDataException("the drawing needs a viewBox");
        var (width, height) = ((int)MathF.Ceiling(box.Width * scale), (int)MathF.Ceiling(box.Height * scale));
        var frame = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using (var canvas = new SKCanvas(frame))
        {
            canvas.Clear();
            canvas.Scale(scale);
            canvas.Translate(-box.Left, -box.Top);
            canvas.DrawPicture(picture);
        }
        var content = trim ? Visible(frame) : frame.Info.Rect;
        content = new(Even(content.Left - 1), Even(content.Top - 1), Even(content.Right + 2), Even(content.Bottom + 2));
        if (frame.Width * frame.Height > Tile.LargeArea)
            content.Intersect(frame.Info.Rect);
        return new(frame, content, new(box.Width, box.Height));
    }

    static int Even(int value) => value & ~1;

    public static Span<uint> Pixels(SKBitmap bitmap) => MemoryMarshal.Cast<byte, uint>(bitmap.GetPixelSpan());

    static SKRectI Visible(SKBitmap frame)
    {
        var pixels = Pixels(frame);
        var (width, height) = (frame.Width, frame.Height);
        var (left, top, right, bottom) = (width, height, 0, 0);
        for (var y = 0; y < height; y++)
        {
            var row = pixels.Slice(y * width, width);
            var first = row.IndexOfAnyExcept(0u);
            if (first < 0)
                continue;
            left = Math.Min(left, first);
            right = Math.Max(right, row.LastIndexOfAnyExcept(0u) + 1);
            top = Math.Min(top, y);
            bottom = y + 1;
        }
        return right == 0 ? new(0, 0, 1, 1) : new(left, top, right, bottom);
    }
}
