using System.Numerics;
using SkiaSharp;

namespace Zoqa.Engine.Drawing;

/// <summary>Colours a visual with a gradient from top to bottom. The outline of a text keeps its colour.</summary>
public sealed class GradientLook : Look
{
    readonly SKColor[] colors;
    readonly float[] places;
    readonly bool keepsEdges;
    (Rect Area, SKColor Color, float Pitch) shadedFor;
    SKShader? shader;

    /// <param name="center">Height at which the colours mix equally: 0 shows only the bottom one, 1 only the top one.</param>
    public GradientLook(Color top, Color bottom, float center = 0.5f)
    {
        (top, bottom) = (center <= 0 ? bottom : top, center >= 1 ? top : bottom);
        colors = [top, Color.Lerp(top, bottom, 0.5f), bottom];
        places = [0, 1 - center, 1];
    }

    /// <summary>
    /// Four colours from top to bottom. The upper and lower edge keep the visual's own colour. In a text, each line has the whole
    /// gradient.
    /// </summary>
    public GradientLook(Color first, Color second, Color third, Color fourth)
    {
        colors = [default, first, second, third, fourth, default];
        places = [0, 0.15f, 0.5f, 0.7f, 0.9f, 1];
        keepsEdges = true;
    }

    protected internal override SKShader Shade(Rect area, SKColor color, float pitch)
    {
        color = keepsEdges ? color.WithAlpha(255) : default;
        if (shader != null && shadedFor == (area, color, pitch))
            return shader;
        shadedFor = (area, color, pitch);
        if (keepsEdges)
            colors[0] = colors[^1] = color;
        shader?.Dispose();
        return shader = keepsEdges && pitch > 0 ? ShadeLines(area, pitch)
            : SKShader.CreateLinearGradient(new(0, area.Top), new(0, area.Y), colors, places, SKShaderTileMode.Clamp);
    }

    SKShader ShadeLines(Rect area, float pitch)
    {
        const float RoundingError = 0.001f;
        var lines = MathF.Abs(area.Height) / pitch;
        // The share of a line that its letters take up. The rest is the gap to the next line, which the last line does not have.
        var letters = lines - MathF.Ceiling(lines - RoundingError) + 1;
        return SKShader.CreateLinearGradient(new(0, area.Top), new(0, area.Top - MathF.CopySign(pitch, area.Height)),
            colors, [.. places.Select(place => place * letters)], SKShaderTileMode.Repeat);
    }
}
