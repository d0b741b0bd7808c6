using SkiaSharp;
using Zoqa.Play;
using Zoqa.Surroundings;

namespace Zoqa.Bench;

/// <summary>Measures the street that a wide window shows beside the game.</summary>
static class StreetSide
{
    static readonly SKSizeI window = new(1920, 1080);
    static readonly SKRectI game = SKRectI.Create(656, 0, 608, 1080);

    /// <summary>CPU time per frame while the street gets darker or brighter, in milliseconds of all cores.</summary>
    public static double Measure(Player player)
    {
        using var surface = SKSurface.Create(new SKImageInfo(window.Width, window.Height));
        surface.Canvas.ClipRect(game, SKClipOperation.Difference);
        var street = new Street();
        Paint();
        while (street.IsDrawing)
            player.RunFor(0.1f);
        Paint();
        player.RunFor(1);
        return Bench.Measure.Of(_ => Paint()).CpuMilliseconds;

        void Paint() => street.Paint(surface.Canvas, window, game);
    }
}
