using System.Text;
using SkiaSharp;
using Zoqa.Engine.Assets;

namespace Zoqa.Engine.Drawing;

/// <summary>
/// Creates QR codes for texts of up to 106 bytes, such as web addresses. A module is one of the code's black or white squares.
/// </summary>
public static class QrCode
{
    const int Margin = 4, PixelsPerModule = 8;

    /// <summary>Error correction level M and mask 0, in the encoding of the standard.</summary>
    const int FormatBits = 0x5412;

    /// <summary>
    /// Versions 1 to 6 of the standard, which differ in size: bytes in total, error correction bytes per block, and number of
    /// blocks.
    /// </summary>
    static readonly (int Total, int Correction, int Blocks)[] versions =
        [(26, 10, 1), (44, 16, 1), (70, 26, 1), (100, 18, 2), (134, 24, 2), (172, 16, 4)];

    /// <summary>The code as a picture with a white margin; null if the text is too long.</summary>
    public static Texture? Picture(string text)
    {
        if (Modules(text) is not { } modules)
            return null;
        var size = modules.GetLength(0) + 2 * Margin;
        using var bitmap = new SKBitmap(size * PixelsPerModule, size * PixelsPerModule);
        using var canvas = new SKCanvas(bitmap);
        using var ink = new SKPaint { Color = SKColors.Black };
        canvas.Clear(SKColors.White);
        canvas.Scale(PixelsPerModule);
        for (var y = Margin; y < size - Margin; y++)
            for (var x = Margin; x < size - Margin; x++)
                if (modules[x - Margin, y - Margin])
                    canvas.DrawRect(x, y, 1, 1, ink);
        return new(text, SKImage.FromBitmap(bitmap));
    }

    /// <summary>Whether each module is dark, by column and row from the upper left; null if the text is too long.</summary>
    public static bool[,]? Modules(string text)
    {
        var bytes = Encoding.UTF8.GetBytes(text);
        var version = Array.FindIndex(versions, version => version.Total - version.Correction * version.Blocks >= bytes.Length + 2);
        if (version < 0)
            return null;
        var grid = new Grid(21 + 4 * version);
        grid.DrawTimingPatterns();
        grid.DrawFinderPatterns();
        if (version > 0)
            grid.DrawAlignmentPattern();
        grid.DrawFormat();
        grid.DrawData(Encode(bytes, versions[version]));
        return grid.Dark;
    }

    /// <summary>Header, text and padding, followed by the error correction bytes. Blocks are interleaved byte by byte.</summary>
    static byte[] Encode(byte[] text, (int Total, int Correction, int Blocks) version)
    {
        var data = new byte[version.Total - version.Correction * version.Blocks];
        data[0] = (byte)(0x40 | text.Length >> 4);
        data[1] = (byte)(text.Length << 4);
        for (var i = 0; i < text.Length; i++)
        {
            data[i + 1] |= (byte)(text[i] >> 4);
            data[i + 2] = (byte)(text[i] << 4);
        }
        for (var i = text.Length + 2; i < data.Length; i++)
            data[i] = (byte)((i - text.Length) % 2 == 0 ? 0xEC : 0x11);
        var length = data.Length / version.Blocks;
        byte[][] blocks = [.. data.Chunk(length)];
        byte[][] corrections = [.. blocks.Select(block => CorrectionBytes(block, version.Correction))];
        return [.. Enumerable.Range(0, length).SelectMany(i => blocks.Select(block => block[i])),
            .. Enumerable.Range(0, version.Correction).SelectMany(i => corrections.Select(block => block[i]))];
    }

    /// <summary>
    /// Reed-Solomon code of a block: the remainder of a polynomial division in the finite field of 256 elements.
    /// </summary>
    static byte[] CorrectionBytes(byte[] block, int count)
    {
        var divisor = new byte[count];
        divisor[^1] = 1;
        for (byte i = 0, root = 1; i < count; i++, root = Multiply(root, 2))
            for (var j = 0; j < count; j++)
                divisor[j] = (byte)(Multiply(divisor[j], root) ^ (j + 1 < count ? divisor[j + 1] : 0));
        var remainder = new byte[count];
        foreach (var value in block)
        {
            var factor = (byte)(value ^ remainder[0]);
            for (var j = 0; j < count; j++)
                remainder[j] = (byte)((j + 1 < count ? remainder[j + 1] : 0) ^ Multiply(divisor[j], factor));
        }
        return remainder;
    }

    /// <summary>Product in the finite field of 256 elements.</summary>
    static byte Multiply(byte a, byte b)
    {
        var product = 0;
        for (var bit = 7; bit >= 0; bit--)
            product = product << 1 ^ (product >> 7) * 0x11D ^ (b >> bit & 1) * a;
        return (byte)product;
    }

    /// <summary>The modules of a code. Each pattern is drawn over the ones before it, and the data into what is left.</summary>
    sealed class Grid(int size)
    {
        readonly bool[,] isReserved = new bool[size, size];

        public bool[,] Dark { get; } = new bool[size, size];

        public void DrawTimingPatterns()
        {
            for (var i = 0; i < size; i++)
            {
                Reserve(i, 6, i % 2 == 0);
                Reserve(6, i, i % 2 == 0);
            }
        }

        public void DrawFinderPatterns()
        {
            foreach (var (x, y) in (ReadOnlySpan<(int, int)>)[(3, 3), (size - 4, 3), (3, size - 4)])
                DrawRings(x, y, 4, 2, 4);
        }

        public void DrawAlignmentPattern() => DrawRings(size - 7, size - 7, 2, 1, 1);

        /// <summary>Draws the format bits twice, and the module that is always dark.</summary>
        public void DrawFormat()
        {
            for (var i = 0; i < 15; i++)
            {
                var bit = (FormatBits >> i & 1) == 1;
                // The first copy surrounds the upper left pattern. It leaves out row and column 6, which have a fixed pattern.
                var (x, y) = i < 6 ? (8, i) : i < 8 ? (8, i + 1) : i == 8 ? (7, 8) : (14 - i, 8);
                Reserve(x, y, bit);
                // The second copy begins at the right edge, and ends at the lower one.
                Reserve(i < 8 ? size - 1 - i : 8, i < 8 ? 8 : size - 15 + i, bit);
            }
            Reserve(8, size - 8, true);
        }

        /// <summary>Draws the data in columns of two modules, from right to left, alternately upwards and downwards.</summary>
        public void DrawData(byte[] data)
        {
            var at = 0;
            // Column 6 is left out, because it has a fixed pattern.
            for (var right = size - 1; right > 0; right -= right == 8 ? 3 : 2)
                for (var step = 0; step < 2 * size; step++)
                {
                    var isUpward = (right > 6 ? size - 1 - right : size - right) / 2 % 2 == 0;
                    var (x, y) = (right - step % 2, isUpward ? size - 1 - step / 2 : step / 2);
                    if (isReserved[x, y])
                        continue;
                    var bit = at < data.Length * 8 && (data[at / 8] >> 7 - at % 8 & 1) == 1;
                    Dark[x, y] = bit ^ (x + y) % 2 == 0;
                    at++;
                }
        }

        /// <summary>Draws a dark square with light rings, which are given by their distance from the middle.</summary>
        void DrawRings(int middleX, int middleY, int radius, int lightRing, int outerLightRing)
        {
            for (var y = Math.Max(0, middleY - radius); y <= Math.Min(size - 1, middleY + radius); y++)
                for (var x = Math.Max(0, middleX - radius); x <= Math.Min(size - 1, middleX + radius); x++)
                {
                    var ring = Math.Max(Math.Abs(x - middleX), Math.Abs(y - middleY));
                    Reserve(x, y, ring != lightRing && ring != outerLightRing);
                }
        }

        void Reserve(int x, int y, bool isDark)
        {
            Dark[x, y] = isDark;
            isReserved[x, y] = true;
        }
    }
}
