using System.Numerics;
using SkiaSharp;

namespace Zoqa.Engine.Assets;

/// <summary>The margins of a nine-slice sprite, in layout units. They keep their size while the middle stretches.</summary>
public readonly record struct Border(float Left, float Bottom, float Right, float Top)
{
    /// <summary>
    /// Factor by which the margins are scaled in a frame: 1 as long as they fit. If only the left and right side have margins,
    /// they are scaled with the height of the frame, so that round ends stay round; the same applies to top and bottom.
    /// </summary>
    internal float ScaleIn(Vector2 size, Rect frame)
    {
        if (this == default)
            return 1;
        var (width, height) = (Left + Right, Bottom + Top);
        var scale = height == 0 ? frame.Height / size.Y : width == 0 ? frame.Width / size.X : 1;
        if (width > 0)
            scale = MathF.Min(scale, frame.Width / width);
        if (height > 0)
            scale = MathF.Min(scale, frame.Height / height);
        return scale;
    }
}

/// <summary>A part of a texture, and the size in which it is shown.</summary>
public sealed class Sprite
{
    public const float PixelsPerUnit = 100;

    Rect? solid;

    /// <summary>Creates a sprite that shows a whole texture.</summary>
    public Sprite(Texture texture) : this(texture, SKRect.Create(texture.Width, texture.Height)) { }

    public Sprite(Texture texture, SKRect source)
    {
        Texture = texture;
        Source = source;
        Name = texture.Name;
        Size = new Vector2(source.Width, source.Height) / texture.Scale;
        Content = new(0, 0, Size.X, Size.Y);
    }

    public string Name { get; init; }

    public Texture Texture { get; }

    /// <summary>The part of the texture, in pixels. The y axis points down.</summary>
    public SKRect Source { get; }

    /// <summary>Size in units of the 1080 x 1920 layout. <see cref="PixelsPerUnit"/> of them are one unit of the world.</summary>
    public Vector2 Size { get; init; }

    /// <summary>The part of <see cref="Size"/> that is not empty and is stored in the texture. The y axis points up.</summary>
    public Rect Content { get; init; }

    public Border Border { get; init; }

    /// <summary>The pivot, relative to the size: (0, 0) is the lower left corner, (1, 1) the upper right one.</summary>
    public Vector2 Pivot { get; init; } = new(0.5f, 0.5f);

    /// <summary>The opaque part of the sprite when it fills a frame. Empty until the texture is decoded.</summary>
    internal Rect SolidIn(Rect frame)
    {
        if (solid == null && Texture.IsDecoded)
            solid = SolidPart.Of(Texture.Largest, Source);
        if (solid is not { Width: > 0 } part)
            return default;
        var place = Place(frame);
        return new(place.X + part.X * place.Width, place.Y + part.Y * place.Height, part.Width * place.Width, part.Height * place.Height);
    }

    /// <summary>Like <see cref="SolidIn"/>, for a sprite whose <see cref="Border"/> keeps its size.</summary>
    internal Rect SolidInSlices(Rect frame)
    {
        var part = SolidIn(new(0, 0, Size.X, Size.Y));
        var (right, above) = (Size.X - part.Right, Size.Y - part.Top);
        // Only an area that reaches into all four margins keeps its distance to the edges.
        if (part.Width <= 0 || part.X > Border.Left || right > Border.Right || part.Y > Border.Bottom || above > Border.Top)
            return default;
        var scale = Border.ScaleIn(Size, frame);
        return Rect.FromMinMax(frame.Min + scale * new Vector2(part.X, part.Y), frame.Max - scale * new Vector2(right, above));
    }

    public bool IsDestroyed => Texture.IsDestroyed;

    /// <summary>Returns the same sprite with another name.</summary>
    public Sprite Named(string name) =>
        new(Texture, Source) { Name = name, Size = Size, Content = Content, Border = Border, Pivot = Pivot };

    /// <summary>Returns a sprite that shows only the lowest part of this one, in the same place.</summary>
    /// <param name="height">Height of that part, in layout units.</param>
    public Sprite LowerEdge(float height)
    {
        var pixels = MathF.Min(Source.Height, MathF.Ceiling(height * Source.Height / Content.Height));
        return new(Texture, SKRect.Create(Source.Left, Source.Bottom - pixels, Source.Width, pixels))
        {
            Name = Name, Size = Size, Pivot = Pivot, Content = new(Content.X, Content.Y, Content.Width, pixels * Content.Height / Source.Height),
        };
    }

    /// <summary>The area that <see cref="Source"/> covers when the whole sprite fills a frame.</summary>
    public Rect Place(Rect frame)
    {
        var scale = frame.Size / Size;
        return new(frame.Min + Content.Min * scale, Content.Size * scale);
    }

    /// <summary>Copies the sprite, including its empty edges, to a new texture.</summary>
    public Texture CutOut()
    {
        var size = Size * Texture.Scale;
        var place = Place(new(0, 0, size.X, size.Y));
        using var surface = SKSurface.Create(new SKImageInfo((int)MathF.Round(size.X), (int)MathF.Round(size.Y)));
        var target = new SKRect(place.X, size.Y - place.Top, place.Right, size.Y - place.Y);
        surface.Canvas.DrawImage(Texture.Image, Source, target, Texture.Sampling);
        return new(Name, surface.Snapshot()) { Scale = Texture.Scale };
    }
}
