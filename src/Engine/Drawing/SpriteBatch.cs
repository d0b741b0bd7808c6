using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Zoqa.Engine.Drawing;

/// <summary>
/// Collects sprites of the same texture and draws them on the GPU in a single call, which is several times faster than one by
/// one. Calls the native library directly, because SkiaSharp would need new arrays of the exact length each time.
/// </summary>
sealed unsafe partial class SpriteBatch
{
    const int Capacity = 2048;
    const uint White = uint.MaxValue;

    /// <summary>Indices of the corners of all triangles. A sprite has four corners and consists of two triangles.</summary>
    static readonly ushort[] indices = [.. Enumerable.Range(0, Capacity)
        .SelectMany(static sprite => (int[])[0, 1, 2, 0, 2, 3], static (sprite, corner) => (ushort)(sprite * 4 + corner))];

    // Four values for each sprite, one for each corner.
    readonly Vector2[] places = new Vector2[Capacity * 4];
    readonly Vector2[] sources = new Vector2[Capacity * 4];
    readonly uint[] colors = new uint[Capacity * 4];

    readonly SKPaint paint = new();

    /// <summary>Draws the texture that all collected sprites share.</summary>
    SKShader? shader;

    /// <summary>Number of collected sprites.</summary>
    int count;

    /// <summary>Whether any of them has a colour other than white.</summary>
    bool isTinted;

    /// <param name="shader">Draws the texture of the sprite.</param>
    /// <param name="source">The sprite's part of the texture.</param>
    /// <param name="place">Where to draw it, in local coordinates with y up.</param>
    /// <param name="transform">From these coordinates to pixels of the canvas.</param>
    public void Add(SKCanvas canvas, SKShader shader, SKRect source, Rect place, in PixelTransform transform, SKColor color)
    {
        if (shader != this.shader || count == Capacity)
        {
            Flush(canvas);
            this.shader = shader;
        }
        var at = count++ * 4;
        var corner = transform.ToPixels(place.Min);
        var right = transform.X * place.Width;
        var up = transform.Y * place.Height;
        places[at] = corner;
        places[at + 1] = corner + right;
        places[at + 2] = corner + right + up;
        places[at + 3] = corner + up;
        sources[at] = new(source.Left, source.Bottom);
        sources[at + 1] = new(source.Right, source.Bottom);
        sources[at + 2] = new(source.Right, source.Top);
        sources[at + 3] = new(source.Left, source.Top);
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
        count = 0;
        isTinted = false;
    }

    [LibraryImport("libSkiaSharp", EntryPoint = "sk_vertices_make_copy")]
    private static partial nint MakeVertices(
        SKVertexMode mode, int count, Vector2* places, Vector2* sources, uint* colors, int indexCount, ushort* indices);

    [LibraryImport("libSkiaSharp", EntryPoint = "sk_canvas_draw_vertices")]
    private static partial void DrawVertices(nint canvas, nint vertices, SKBlendMode mode, nint paint);

    [LibraryImport("libSkiaSharp", EntryPoint = "sk_vertices_unref")]
    private static partial void ReleaseVertices(nint vertices);
}
