/*
 * Turns the bytes of a font asset into a Skia typeface, or falls back to the default one.
 */
using SkiaSharp;

namespace Zoqa.Engine.Assets;

sealed class FontReader() : AssetReader("font", typeof(Font))
{
    public override object Read(AssetData data)
    {
        using var file = SKData.CreateCopy(data.ReadAll());
        // FromData returns null for data that Skia cannot read.
        return new Font(data.Name, SKTypeface.FromData(file) ?? throw new InvalidDataException("this is no font"));
    }

    public override object Placeholder(string name) => new Font(name, SKTypeface.Default);
}
