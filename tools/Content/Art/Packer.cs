using SkiaSharp;

namespace Zoqa.Content.Art;

/// <summary>The size of an atlas page, and the position of each rectangle on it.</summary>
public sealed record PageLayout(SKSizeI Size, IReadOnlyList<(int Index, SKPointI At)> Places);

/// <summary>Distributes rectangles over as few and as small pages as possible.</summary>
public static class Packer
{
    public const int MaxSide = 2048;

    /// <summary>
    /// Maximum width and height of a page, unless a picture is larger. Pages are small because a page is loaded as a whole, even
    /// if only one of its pictures is shown.
    /// </summary>
    const int UsualSide = 1024;

    static readonly int[] widths = [128, 256, 384, 512, 768, 1024, 1280, 1536, 1792, MaxSide];

    public static List<PageLayout> Pack(IReadOnlyList<SKSizeI> sizes)
    {
        var isLarge = Enumerable.Range(0, sizes.Count).ToLookup(i => Math.Max(sizes[i].Width, sizes[i].Height) > UsualSide);
        return [.. Pack(sizes, isLarge[true], MaxSide), .. Pack(sizes, isLarge[false], UsualSide)];
    }

    static List<PageLayout> Pack(IReadOnlyList<SKSizeI> sizes, IEnumerable<int> chosen, int maxSide)
    {
        var pages = new List<PageLayout>();
        var waiting = chosen.OrderByDescending(i => sizes[i].Height).ThenByDescending(i => sizes[i].Width).ToList();
        while (waiting.Count > 0)
        {
            var page = Best([.. widths.Where(width => width <= maxSide).Select(width => Fill(new(width, maxSide), sizes, waiting))]);
            if (page.Places.Count == 0)
                throw new InvalidDataException($"a picture is larger than {MaxSide} pixels");
            pages.Add(page);
            var placed = page.Places.Select(place => place.Index).ToHashSet();
            waiting.RemoveAll(placed.Contains);
        }
        return pages;
    }

    /// <summary>
    /// The smallest of the pages that hold the most rectangles. A wider page may be a little larger, because similar pictures are
    /// side by side there, and the file gets smaller.
    /// </summary>
    static PageLayout Best(IReadOnlyList<PageLayout> pages)
    {
        const double Tolerance = 1.05;
        var most = pages.Max(static page => page.Places.Count);
        var fullest = pages.Where(page => page.Places.Count == most).ToList();
        var least = fullest.Min(Area);
        return fullest.Last(page => Area(page) <= Tolerance * least);

        static long Area(PageLayout page) => (long)page.Size.Width * page.Size.Height;
    }

    static PageLayout Fill(SKSizeI maxSize, IReadOnlyList<SKSizeI> sizes, List<int> waiting)
    {
        var skyline = new Skyline(maxSize.Width, maxSize.Height);
        var places = new List<(int, SKPointI)>();
        foreach (var index in waiting)
            if (skyline.Place(sizes[index]) is { } at)
                places.Add((index, at));
        return new(new(maxSize.Width, skyline.Height), places);
    }
}
