using Zoqa.Engine.Drawing;

namespace Zoqa.Engine.Tests.Drawing;

public sealed class QrCodeTests
{
    /// <summary>Cameras read this as "tea".</summary>
    const string Tea = """
        #######..#....#######
        #.....#.#.....#.....#
        #.###.#..#.#..#.###.#
        #.###.#...#.#.#.###.#
        #.###.#.##..#.#.###.#
        #.....#..##.#.#.....#
        #######.#.#.#.#######
        .........####........
        #.#.#.#..#.#....#..#.
        .#.....#..#...#....##
        #....##.###.#...#####
        ..#.##.#.#....#....#.
        .#.#.####.#.#.#.#..##
        ........#..#.#.#.#..#
        #######..#.#.###.####
        #.....#..#####.###..#
        #.###.#.####.###..#.#
        #.###.#...#...#...##.
        #.###.#.#...#...#...#
        #.....#...#...#...##.
        #######.#.#.#.#.#.###
        """;

    [Fact]
    public void A_text_becomes_the_pattern_that_cameras_know()
    {
        var modules = QrCode.Modules("tea")!;
        Assert.Equal(Tea, string.Join('\n', Enumerable.Range(0, 21).Select(y => string.Concat(Enumerable.Range(0, 21).Select(x => modules[x, y] ? '#' : '.')))));
        Assert.Equal((41 + 8) * 8, QrCode.Picture(new('a', 106))!.Width);
        Assert.Null(QrCode.Picture(new('a', 107)));
    }
}
