using SkiaSharp;

namespace Zoqa.Engine.Drawing;

/// <summary>Passes all colours through the same filter.</summary>
class FilterLook(SKColorFilter filter) : Look
{
    /// <param name="saturation">0 makes everything grey, 1 keeps the colours.</param>
    /// <param name="light">Colour by which the result is multiplied.</param>
    /// <param name="lift">Brightness that is added in the end: 1 makes everything white.</param>
    public FilterLook(float saturation, Color light, float lift) : this(Create(saturation, light, lift)) { }

    protected internal override SKColorFilter Filter => filter;

    public static SKColorFilter Create(float saturation, Color light, float lift)
    {
        var (r, g, b) = (0.299f * (1 - saturation), 0.587f * (1 - saturation), 0.114f * (1 - saturation));
        return SKColorFilter.CreateColorMatrix(
        [
            light.R * (r + saturation), light.R * g, light.R * b, 0, lift,
            light.G * r, light.G * (g + saturation), light.G * b, 0, lift,
            light.B * r, light.B * g, light.B * (b + saturation), 0, lift,
            0, 0, 0, 1, 0,
        ]);
    }
}
