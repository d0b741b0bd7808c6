/*
 * Pairs a Skia typeface with the name of its asset.
 */
using SkiaSharp;

namespace Zoqa.Engine.Assets;

public sealed class Font(string name, SKTypeface typeface)
{
    public string Name { get; } = name;

    public SKTypeface Typeface { get; } = typeface;
}
