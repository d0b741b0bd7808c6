using SkiaSharp;
using Zoqa.Engine;
using Zoqa.Engine.Assets;

namespace Zoqa.Content.Art;

/// <summary>
/// Draws pictures into the pages of an atlas and creates their sprites, or creates a separate texture for each.
/// </summary>
public static class AtlasMaker
{
    /// <summary>
    /// Number of pixels by which the edge of each picture is repeated around it, so that no neighbour shows through.
    /// </summary>
    const int Gutter = 2;

    /// <summary>
    /// Positions on a page are multiples of this number of pixels, so that pictures stay apart at half and quarter size.
    /// </summary>
    const int Grid = 4;

    /// <summary>Creates the pages of an atlas and its list of sprites.</summary>
    /// <param name="borrowed">Sprites of other atlases that are also found in this one. The key is their name here.</param>
    public static IReadOnlyList<StoredAsset> Make(
        string atlas, IEnumerable<Picture> pictures, IReadOnlyDictionary<string, string> borrowed, Problems problems)
    {
        var textures = new List<StoredAsset>();
        var sprites = new List<Sprite>();
        var pages = Tile.Draw(pictures, problems).GroupBy(tile => tile.Page).SelectMany(group => Arrange([.. group])).Index().ToList();
        foreach (var (texture, onPage) in pages.SelectOnAllCores(page => Paint($"{atlas}-{page.Index}", page.Item)))
        {
            textures.Add(texture);
            sprites.AddRange(onPage);
        }
        sprites.Sort((a, b) => string.CompareOrdinal(a.Name, b.Name));
        return [("spriteatlas", atlas, SpriteAtlasReader.Write(sprites, borrowed)), .. textures];
    }

    /// <summary>Stores a picture, including its empty edges, as a texture and as a sprite.</summary>
    public static IReadOnlyList<StoredAsset> MakeTexture(Picture picture, Problems problems)
    {
        if (Tile.Draw([picture], problems) is not [var tile])
            return [];
        var frame = tile.Drawing.Frame;
        var sprite = SpriteOf(picture, tile.Drawing.Size, Stub(picture.Name, frame), frame.Info.Rect, frame.Info.Rect);
        return [Encode(picture.Name, frame, picture.Look.Scale), ("sprite", picture.Name, SpriteReader.Write(sprite))];
    }

    /// <summary>A page of an atlas, and the upper left corner of each drawing on it.</summary>
    sealed record Page(SKSizeI Size, IReadOnlyList<(Tile Tile, SKPointI At)> Tiles);

    /// <summary>Distributes drawings over pages.</summary>
    static IEnumerable<Page> Arrange(IReadOnlyList<Tile> tiles)
    {
        var cells = tiles.Select(tile => new SKSizeI(CellLength(tile.Drawing.Content.Width), CellLength(tile.Drawing.Content.Height)));
        return Packer.Pack([.. cells]).Select(page =>
            new Page(page.Size, [.. page.Places.Select(place => (tiles[place.Index], place.At + new SKSizeI(Gutter, Gutter)))]));

        static int CellLength(int length) => (length + 2 * Gutter + Grid - 1) / Grid * Grid;
    }

    static (StoredAsset Texture, List<Sprite> Sprites) Paint(string name, Page layout)
    {
        using var page = new SKBitmap(new SKImageInfo(layout.Size.Width, layout.Size.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        page.Erase(SKColors.Transparent);
        var texture = Stub(name, page);
        var sprites = new List<Sprite>();
        foreach (var (tile, at) in layout.Tiles)
        {
            var drawing = tile.Drawing;
            Copy(drawing, page, at);
            var source = SKRectI.Create(at, drawing.Content.Size);
            sprites.AddRange(tile.Pictures.Select(picture => SpriteOf(picture, drawing.Size, texture, source, drawing.Content)));
        }
        return (Encode(name, page, 1), sprites);
    }

    /// <summary>Copies a drawing onto a page. Parts outside the drawing's frame stay transparent.</summary>
    static void Copy(Drawing drawing, SKBitmap page, SKPointI at)
    {
        var from = Drawing.Pixels(drawing.Frame);
        var to = Drawing.Pixels(page);
        var content = drawing.Content;
        var frame = drawing.Frame.Info.Rect;
        var shown = SKRectI.Intersect(content, frame);
        for (var y = -Gutter; y < content.Height + Gutter; y++)
        {
            var row = content.Top + Math.Clamp(y, 0, content.Height - 1);
            if (row < shown.Top || row >= shown.Bottom)
                continue;
            var source = from.Slice(row * frame.Width + shown.Left, shown.Width);
            var target = to.Slice((at.Y + y) * page.Width + at.X - Gutter, content.Width + 2 * Gutter);
            if (shown.Left == content.Left)
                target[..Gutter].Fill(source[0]);
            source.CopyTo(target[(Gutter + shown.Left - content.Left)..]);
            if (shown.Right == content.Right)
                target[^Gutter..].Fill(source[^1]);
        }
    }

    static Sprite SpriteOf(Picture picture, System.Numerics.Vector2 size, Texture texture, SKRectI source, SKRectI content)
    {
        var scale = picture.Look.Scale;
        size = picture.Look.Frame ?? size;
        return new(texture, source)
        {
            Name = picture.Name,
            Size = size,
            Content = new(content.Left / scale, size.Y - content.Bottom / scale, content.Width / scale, content.Height / scale),
            Border = picture.Look.Border,
            Pivot = picture.Look.Pivot,
        };
    }

    /// <summary>Creates a placeholder for a stored texture, which is only needed to write its sprites.</summary>
    static Texture Stub(string name, SKBitmap page) => new(name, page.Width, page.Height, () => throw new NotSupportedException());

    static StoredAsset Encode(string name, SKBitmap page, float scale)
    {
        // A single filter for all rows decodes twice as fast as one chosen for each row, and the file is no larger.
        using var smooth = PixelSmoother.Copy(page);
        using var pixels = smooth.PeekPixels();
        using var png = pixels.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.Up, 9))!;
        return ("texture", name, TextureReader.Write(page.Width, page.Height, scale, png.AsSpan()));
    }
}
