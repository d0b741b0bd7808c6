using SkiaSharp;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Drawing;

namespace Zoqa.Engine.UI;

/// <summary>Shows a texture, or a part of it. Used for pictures that are created while the game runs.</summary>
public sealed class RawImage : Graphic
{
    Texture? texture;
    Rect uvRect = new(0, 0, 1, 1);

    [Runtime]
    public Texture? Texture { get => texture; set => Change(ref texture, value); }

    /// <summary>
    /// Part of the texture that is shown. (0, 0) is the lower left corner of the texture, (1, 1) the upper right one.
    /// </summary>
    [Runtime]
    public Rect UvRect { get => uvRect; set => Change(ref uvRect, value); }

    protected internal override Texture? Source => texture;

    protected internal override void Draw(Painter painter)
    {
        if (texture == null)
            return;
        var (width, height) = (texture.Width, texture.Height);
        var source = new SKRect(uvRect.X * width, (1 - uvRect.Top) * height, uvRect.Right * width, (1 - uvRect.Y) * height);
        painter.Draw(texture, source, Bounds, Color);
    }
}
