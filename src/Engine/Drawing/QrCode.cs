using System.Text;
using SkiaSharp;
using Zoqa.Engine.Assets;

namespace Zoqa.Engine.Drawing;

/// <summary>A text that cameras can read, such as the address of a page: up to 106 bytes, with a seventh of them spare.</summary>
public static class QrCode
{
    const int Margin = 4, PixelsPerModule = 8, FormatBits = 0x5412;

    /// <summary>Of each size from the smallest up: bytes in all, bytes of correction in a block, and blocks.</summary>
    static readonly (int All, int Correction, int Blocks)[] forms = [(26, 10, 1), (44, 16, 1), (70, 26, 1), (100, 18, 2), (134, 24, 2), (172, 16, 4)];

    /// <summary>Null for a text that is too long.</summary>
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

    /// <summary>Which modules are dark, by column and row from the upper left.</summary>
    public static bool[,]? Modules(string text)
    {
        var bytes = Encoding.UTF8.GetBytes(text);
        var form = Array.FindIndex(forms, form => form.All - form.Correction * form.Blocks >= bytes.Length + 2);
        if (form < 0)
            return null;
        var size = 21 + 4 * form;
        var (dark, isTaken) = (new bool[size, size], new bool[size, size]);
        for (var i = 0; i < size; i++)
        {
            Take(i, 6, i % 2 == 0);
            Take(6, i, i % 2 == 0);
        }
        foreach (var (x, y) in (ReadOnlySpan<(int, int)>)[(3, 3), (size - 4, 3), (3, size - 4)])
            Rings(x, y, 4, 2, 4);
        if (form > 0)
            Rings(size - 7, size - 7, 2, 1, 1);
        for (var i = 0; i < 15; i++)
        {
            var bit = (FormatBits >> i & 1) == 1;
            var (x, y) = i < 6 ? (8, i) : i < 8 ? (8, i + 1) : i == 8 ? (7, 8) : (14 - i, 8);
            Take(x, y, bit);
            Take(i < 8 ? size - 1 - i : 8, i < 8 ? 8 : size - 15 + i, bit);
        }
        Take(8, size - 8, true);

        var (all, at) = (Corrected(bytes, forms[form]), 0);
        for (var right = size - 1; right > 0; right -= right == 8 ? 3 : 2)
            for (var step = 0; step < 2 * size; step++)
            {
                var isUpward = (right > 6 ? size - 1 - right : size - right) / 2 % 2 == 0;
                var (x, y) = (right - step % 2, isUpward ? size - 1 - step / 2 : step / 2);
                if (isTaken[x, y])
                    continue;
                var bit = at < all.Length * 8 && (all[at / 8] >> 7 - at % 8 & 1) == 1;
                dark[x, y] = bit ^ (x + y) % 2 == 0;
                at++;
            }
        return dark;

        void Take(int x, int y, bool isDark) => (dark[x, y], isTaken[x, y]) = (isDark, true);

        void Rings(int middleX, int middleY, int reach, int light, int outerLight)
        {
            for (var y = Math.Max(0, middleY - reach); y <= Math.Min(size - 1, middleY + reach); y++)
                for (var x = Math.Max(0, middleX - reach); x <= Math.Min(size - 1, middleX + reach); x++)
                    Take(x, y, Math.Max(Math.Abs(x - middleX), Math.Abs(y - middleY)) is var ring && ring != light && ring != outerLight);
        }
    }

    /// <summary>Head, text and filling, then what lets a reader mend them; the blocks take turns.</summary>
    static byte[] Corrected(byte[] text, (int All, int Correction, int Blocks) form)
    {
        var data = new byte[form.All - form.Correction * form.Blocks];
        (data[0], data[1]) = ((byte)(0x40 | text.Length >> 4), (byte)(text.Length << 4));
        for (var i = 0; i < text.Length; i++)
        {
            data[i + 1] |= (byte)(text[i] >> 4);
            data[i + 2] = (byte)(text[i] << 4);
        }
        for (var i = text.Length + 2; i < data.Length; i++)
            data[i] = (byte)((i - text.Length) % 2 == 0 ? 0xEC : 0x11);
        var length = data.Length / form.Blocks;
        byte[][] blocks = [.. data.Chunk(length)], corrections = [.. blocks.Select(block => Correct(block, form.Correction))];
        return [.. Enumerable.Range(0, length).SelectMany(i => blocks.Select(block => block[i])),
            .. Enumerable.Range(0, form.Correction).SelectMany(i => corrections.Select(block => block[i]))];
    }

    /// <summary>The rest of a division of polynomials over the field of 256 numbers.</summary>
    static byte[] Correct(byte[] block, int count)
    {
        var divisor = new byte[count];
        divisor[^1] = 1;
        for (byte i = 0, root = 1; i < count; i++, root = Times(root, 2))
            for (var j = 0; j < count; j++)
                divisor[j] = (byte)(Times(divisor[j], root) ^ (j + 1 < count ? divisor[j + 1] : 0));
        var rest = new byte[count];
        foreach (var value in block)
        {
            var factor = (byte)(value ^ rest[0]);
            for (var j = 0; j < count; j++)
                rest[j] = (byte)((j + 1 < count ? rest[j + 1] : 0) ^ Times(divisor[j], factor));
        }
        return rest;
    }

    static byte Times(byte a, byte b)
    {
        var product = 0;
        for (var bit = 7; bit >= 0; bit--)
            product = product << 1 ^ (product >> 7) * 0x11D ^ (b >> bit & 1) * a;
        return (byte)product;
    }
}
