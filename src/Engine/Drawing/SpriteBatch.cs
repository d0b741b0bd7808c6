using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Zoqa.Engine.Drawing;

/// <summary>
/// Gathers sprites of one texture and hands them to the graphics processor at one stroke, several times faster than
/// one by one. Skia's own wrapper wants arrays of the exact length each time; its library does not.
/// </summary>
sealed unsafe partial class SpriteBatch
{
    const int Capacity = 2048;
    const uint White = uint.MaxValue;

    static readonly ushort[] indices = [.. Enumerable.Range(0, Capacity).SelectMany(static i => (int[])[0, 1, 2, 0, 2, 3], static (i, corner) => (ushort)(i * 4 + corner))];

    readonly Vector2[] places = new Vector2[Capacity * 4];
    readonly Vector2[] sources = new Vector2[Capacity * 4];
    readonly uint[] colors = new uint[Capacity * 4];
    readonly SKPaint paint = new();
    SKShader? shader;
    int count;
    bool isTinted;

    /// <param name="shader">Paints the texture that <paramref name="source"/> is a part of.</param>
    /// <param name="space">From the space of <paramref name="place"/>, y up, to the canvas's pixels.</param>
    public void Add(SKCanvas canvas, SKShader shader, SKRect source, Rect place, in FlatSpace space, SKColor color)
    {
        if (shader != this.shader || count == Capacity)
        {
            Flush(canvas);
            this.shader = shader;
        }
        var at = count++ * 4;
        var corner = space.ToPixels(place.Min);
        var right = space.X * place.Width;
        var up = space.Y * place.Height;
        (places[at], places[at + 1], places[at + 2], places[at + 3]) = (corner, corner + right, corner + right + up, corner + up);
        (sources[at], sources[at + 1]) = (new(source.Left, source.Bottom), new(source.Right, source.Bottom));
        (sources[at + 2], sources[at + 3]) = (new(source.Right, source.Top), new(source.Left, source.Top));
        colors.AsSpan(at, 4).Fill((uint)color);
        isTinted |= (uint)color != White;
    }

    public void Flush(SKCanvas canvas)
    {
        if (count == 0)
            return;
        canvas.ResetMatrix();
        paint.Shader = shader;
        fixed (Vector2* places = this.places, sources = this.sources)
        fixed (uint* colors = this.colors)
        fixed (ushort* indices = SpriteBatch.indices)
        {
            var vertices = MakeVertices(SKVertexMode.Triangles, count * 4, places, sources, isTinted ? colors : null, count * 6, indices);
            DrawVertices(canvas.Handle, vertices, SKBlendMode.Modulate, paint.Handle);
            ReleaseVertices(vertices);
        }
        (count, isTinted) = (0, false);
    }

    [LibraryImport("libSkiaSharp", EntryPoint = "sk_vertices_make_copy")]
    private static partial nint MakeVertices(SKVertexMode mode, int count, Vector2* places, Vector2* sources, uint* colors, int indexCount, ushort* indices);

    [LibraryImport("libSkiaSharp", EntryPoint = "sk_canvas_draw_vertices")]
    private static partial void DrawVertices(nint canvas, nint vertices, SKBlendMode mode, nint paint);

    [LibraryImport("libSkiaSharp", EntryPoint = "sk_vertices_unref")]
    private static partial void ReleaseVertices(nint vertices);
}
