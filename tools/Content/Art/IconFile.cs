using SkiaSharp;

namespace Zoqa.Content.Art;

/// <summary>Creates the icon of the Windows program. The file contains the drawing in each size that Windows shows.</summary>
public static class IconFile
{
    static readonly int[] sizes = [16, 24, 32, 48, 64, 256];

    public static byte[] Of(string svg)
    {
        var width = Drawing.Of(svg, 1, trim: false).Size.X;
        var pictures = Array.ConvertAll(sizes, size => ToPng(svg, size / width));
        using var file = new MemoryStream();
        using var writer = new BinaryWriter(file);
        writer.Write([0, 0, 1, 0, (byte)sizes.Length, 0]);
        var place = 6 + 16 * sizes.Length;
        foreach (var (size, picture) in sizes.Zip(pictures))
        {
            // The size 256 is written as 0. Each pixel has 32 bits in one plane.
            writer.Write([(byte)size, (byte)size, 0, 0, 1, 0, 32, 0]);
            writer.Write(picture.Length);
            writer.Write(place);
            place += picture.Length;
        }
        foreach (var picture in pictures)
            writer.Write(picture);
        return file.ToArray();
    }

    static byte[] ToPng(string svg, float scale)
    {
        using var frame = Drawing.Of(svg, scale, trim: false).Frame;
        using var png = frame.Encode(SKEncodedImageFormat.Png, 100);
        return png.ToArray();
    }
}
