/*
 * Checks Packer.Pack with 300 random rectangles for completeness, overlap and wasted space, and
 * with one that fits no page.
 */
using SkiaSharp;
using Zoqa.Content.Art;

namespace Zoqa.Content.Tests;

public sealed class PackerTests
{
    [Fact]
    public void Rectangles_never_overlap()
    {
        // The fixed seed repeats the same sizes in each run.
        var random = new Random(5);
        // Six of the rectangles (0, 50 and so on to 250) may be nearly as wide as a page.
        SKSizeI[] sizes = [.. Enumerable.Range(0, 300)
            .Select(i => new SKSizeI(random.Next(1, i % 50 == 0 ? Packer.MaxSide : 300), random.Next(1, 400)))];

        var pages = Packer.Pack(sizes);

        Assert.Equal(Enumerable.Range(0, sizes.Length), pages.SelectMany(page => page.Places.Select(place => place.Index)).Order());
        foreach (var page in pages)
        {
            SKRectI[] placed = [.. page.Places.Select(place => SKRectI.Create(place.At, sizes[place.Index]))];
            Assert.All(placed, rect => Assert.True(SKRectI.Create(page.Size).Contains(rect)));
            // Comparing with earlier ones covers each pair once.
            for (var i = 0; i < placed.Length; i++)
                Assert.DoesNotContain(placed[..i], other => other.IntersectsWith(placed[i]));
        }
        // Pages may waste little: under 1.3 times the rectangles' area.
        Assert.True(pages.Sum(page => (long)page.Size.Width * page.Size.Height) < 1.3 * sizes.Sum(size => (long)size.Width * size.Height));
    }

    [Fact]
    public void Rectangle_larger_than_a_page_is_an_error() =>
        Assert.Throws<InvalidDataException>(() => Packer.Pack([new(Packer.MaxSide + 1, 5)]));
}
