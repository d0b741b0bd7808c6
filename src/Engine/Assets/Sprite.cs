using System.Numerics;
using SkiaSharp;

namespace Zoqa.Engine.Assets;

/// <summary>The margins of a nine slice, in layout units: they keep their size while the middle stretches.</summary>
public readonly record struct Border(float Left, float Bottom, float Right, float Top)
{
    /// <summary>
    /// Corners keep their size while there is room. Round ends, which have margins at two sides only, grow with the height
    /// or width of the frame instead, so that they stay round.
    /// </summary>
    internal float ScaleIn(Vector2 size, Rect frame)
    {
        if (this == default)
            return 1;
        var (across, up) = (Left + Right, Bottom + Top);
        var natural = up == 0 ? frame.Height / size.Y : across == 0 ? frame.Width / size.X : 1;
        return MathF.Min(natural, MathF.Min(across > 0 ? frame.Width / across : natural, up > 0 ? frame.Height / up : natural));
    }
}

/// <summary>A part of a texture, with the size at which it is meant to be seen.</summary>
public sealed class Sprite
{
    public const float PixelsPerUnit = 100;

    Rect? solid;

    /// <summary>The whole texture.</summary>
    public Sprite(Texture texture) : this(texture, SKRect.Create(texture.Width, texture.Height)) { }

    public Sprite(Texture texture, SKRect source)
    {
        (Texture, Source, Name) = (texture, source, texture.Name);
        Size = new Vector2(source.Width, source.Height) / texture.Scale;
        Content = new(0, 0, Size.X, Size.Y);
    }

    public string Name { get; init; }

    public Texture Texture { get; }

    /// <summary>In pixels of the texture, y down.</summary>
    public SKRect Source { get; }

    /// <summary>In units of the 1080 x 1920 layout; the world counts <see cref="PixelsPerUnit"/> of them as one unit.</summary>
    public Vector2 Size { get; init; }

    /// <summary>The part of <see cref="Size"/> that <see cref="Source"/> covers, y up; empty edges are not stored.</summary>
    public Rect Content { get; init; }

    public Border Border { get; init; }

    /// <summary>A share of <see cref="Size"/>: (0, 0) lower left, (1, 1) upper right.</summary>
    public Vector2 Pivot { get; init; } = new(0.5f, 0.5f);

    /// <summary>The part that hides everything behind it when the whole sprite fills the frame. None before the picture is decoded.</summary>
    internal Rect SolidIn(Rect frame)
    {
        if (solid == null && Texture.IsDecoded)
            solid = SolidPart.Of(Texture.Level, Source);
        if (solid is not { Width: > 0 } part)
            return default;
        var place = Place(frame);
        return new(place.X + part.X * place.Width, place.Y + part.Y * place.Height, part.Width * place.Width, part.Height * place.Height);
    }

    /// <summary>The same when its margins keep their size.</summary>
    internal Rect SolidInSlices(Rect frame)
    {
        var part = SolidIn(new(0, 0, Size.X, Size.Y));
        var (right, above) = (Size.X - part.Right, Size.Y - part.Top);
        // Only what reaches into all margins stretches with the middle.
        if (part.Width <= 0 || part.X > Border.Left || right > Border.Right || part.Y > Border.Bottom || above > Border.Top)
            return default;
        var scale = Border.ScaleIn(Size, frame);
        return Rect.FromMinMax(frame.Min + scale * new Vector2(part.X, part.Y), frame.Max - scale * new Vector2(right, above));
    }

    public bool IsDestroyed => Texture.IsDestroyed;

    /// <summary>The same sprite under another name.</summary>
    public Sprite Named(string name) => new(Texture, Source) { Name = name, Size = Size, Content = Content, Border = Border, Pivot = Pivot };

    /// <summary>The lowest part of the sprite, which stands where it stands in the whole.</summary>
    public Sprite LowerEdge(float height)
    {
        var pixels = MathF.Min(Source.Height, MathF.Ceiling(height * Source.Height / Content.Height));
        return new(Texture, SKRect.Create(Source.Left, Source.Bottom - pixels, Source.Width, pixels))
        {
            Name = Name, Size = Size, Pivot = Pivot, Content = new(Content.X, Content.Y, Content.Width, pixels * Content.Height / Source.Height),
        };
    }

    /// <summary>Where <see cref="Source"/> belongs when the whole sprite fills the frame.</summary>
    public Rect Place(Rect frame)
    {
        var scale = frame.Size / Size;
        return new(frame.Min + Content.Min * scale, Content.Size * scale);
    }

    /// <summary>The same picture as a texture of its own, with its empty edges.</summary>
    public Texture CutOut()
    {
        var size = Size * Texture.Scale;
        var place = Place(new(0, 0, size.X, size.Y));
        using var surface = SKSurface.Create(new SKImageInfo((int)MathF.Round(size.X), (int)MathF.Round(size.Y)));
        surface.Canvas.DrawImage(Texture.Image, Source, new SKRect(place.X, size.Y - place.Top, place.Right, size.Y - place.Y), Texture.Sampling);
        return new(Name, surface.Snapshot()) { Scale = Texture.Scale };
    }
}
