/*
 * Compares the modules of a short QR code with a known drawing and checks the longest text that
 * still gets a picture.
 */
using Zoqa.Engine.Drawing;

namespace Zoqa.Engine.Tests.Drawing;

public sealed class QrCodeTests
{
    /// <summary>The QR code for the text "tea".</summary>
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
    public void Encodes_a_text_unless_it_is_too_long()
    {
        var modules = QrCode.Modules("tea")!;
        var rows = Enumerable.Range(0, 21).Select(y => string.Concat(Enumerable.Range(0, 21).Select(x => modules[x, y] ? '#' : '.')));
        // The expected text takes its line breaks from this source file, which therefore has to be
        // saved with plain line feeds.
        Assert.Equal(Tea, string.Join('\n', rows));
        // A text of 106 characters needs 41 modules a side. A margin of four on both sides and
        // eight pixels per module make (41 + 8) * 8 = 392. One more character gives null instead
        // of a larger code.
        Assert.Equal((41 + 8) * 8, QrCode.Picture(new('a', 106))!.Width);
        Assert.Null(QrCode.Picture(new('a', 107)));
    }
}
