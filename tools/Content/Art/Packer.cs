using SkiaSharp;

namespace Zoqa.Content.Art;

/// <summary>A page of an atlas: its size, and where each of its rectangles lies.</summary>
public sealed record PageLayout(SKSizeI Size, IReadOnlyList<(int Index, SKPointI At)> Places);

/// <summary>Spreads rectangles over as few and as small pages as it can.</summary>
public static class Packer
{
    public const int MaxSide = 2048;

    static readonly int[] widths = [128, 256, 384, 512, 768, 1024, 1280, 1536, 1792, MaxSide];

    public static List<PageLayout> Pack(IReadOnlyList<SKSizeI> sizes)
    {
        var pages = new List<PageLayout>();
        var waiting = Enumerable.Range(0, sizes.Count).OrderByDescending(i => sizes[i].Height).ThenByDescending(i => sizes[i].Width).ToList();
        while (waiting.Count > 0)
        {
            var page = widths.Select(width => Fill(width, sizes, waiting))
                .OrderByDescending(page => page.Places.Count).ThenBy(page => (long)page.Size.Width * page.Size.Height).First();
            if (page.Places.Count == 0)
                throw new InvalidDataException($"a picture is larger than {MaxSide} pixels");
            pages.Add(page);
            var placed = page.Places.Select(place => place.Index).ToHashSet();
            waiting.RemoveAll(placed.Contains);
        }
        return pages;
    }

    static PageLayout Fill(int width, IReadOnlyList<SKSizeI> sizes, List<int> waiting)
    {
        var skyline = new Skyline(width, MaxSide);
        var places = new List<(int, SKPointI)>();
        foreach (var index in waiting)
            if (skyline.Place(sizes[index]) is { } at)
                places.Add((index, at));
        return new(new(width, skyline.Height), places);
    }
}
