using System.Xml;

namespace Zoqa.Content.Art;

/// <summary>A drawing on a page of an atlas. Identical pictures share one.</summary>
public sealed record Tile(Drawing Drawing, string Page, IReadOnlyList<Picture> Pictures)
{
    /// <summary>Number of pixels above which a drawing gets a separate page.</summary>
    public const int LargeArea = 640 * 640;

    /// <summary>Draws the pictures in parallel. Leaves out broken ones, and reports them.</summary>
    public static List<Tile> Draw(IEnumerable<Picture> pictures, Problems problems)
    {
        var identical = pictures.ToList().SelectOnAllCores(picture => (Picture: picture, Svg: picture.Svg()))
            .GroupBy(item => (item.Svg, item.Picture.Look.Scale, item.Picture.Page, Trim: item.Picture.Look.Border == default)).ToList();
        var tiles = identical.SelectOnAllCores(
            group => Draw(group.Key.Svg, group.Key.Trim, [.. group.Select(item => item.Picture)], problems));
        return [.. tiles.OfType<Tile>()];
    }

    static Tile? Draw(string svg, bool trim, IReadOnlyList<Picture> identical, Problems problems)
    {
        var first = identical[0];
        try
        {
            var drawing = Drawing.Of(svg, first.Look.Scale, trim);
            var isLarge = drawing.Content.Width * drawing.Content.Height > LargeArea;
            return new(drawing, isLarge ? first.Name : first.Page, identical);
        }
        catch (Exception error)
        {
            problems.Add(first.Origin, (error as XmlException)?.LineNumber ?? 0, $"cannot be drawn: {error.Message}");
            return null;
        }
    }
}
