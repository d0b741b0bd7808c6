using SkiaSharp;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Drawing;

namespace Zoqa.Engine;

public sealed partial class World
{
    Stage? stage;

    internal Stage Stage => stage ??= new(this);

    /// <summary>Whether any frame has been drawn. False in a game that plays by itself without showing anything.</summary>
    public bool HasBeenDrawn { get; private set; }

    /// <summary>Draws all cameras, the one with the lowest depth first, and then the overlays.</summary>
    public void Draw(SKCanvas canvas, int width, int height)
    {
        BeginDrawing();
        Stage.Draw(canvas, width, height, drawsAll: true);
    }

    /// <summary>Draws only what has changed since the last frame. Returns the areas that it has drawn.</summary>
    /// <param name="isKept">Whether the canvas still shows the last frame. If not, any change makes it draw everything.</param>
    public IReadOnlyList<SKRectI> DrawChanges(SKCanvas canvas, int width, int height, bool isKept = true)
    {
        BeginDrawing();
        return Stage.Draw(canvas, width, height, drawsAll: false, isKept);
    }

    /// <summary>
    /// Frees the memory of textures that are held in full size without need. To find them, draws the next frame completely and
    /// without cached copies. Textures that this frame does not show in full size are reduced to half.
    /// </summary>
    public void ShrinkTextures() => Stage.ShrinkTextures();

    /// <summary>Takes a screenshot. The caller disposes of it.</summary>
    /// <param name="width">In pixels; the height follows from it.</param>
    public Texture TakeScreenshot(int width)
    {
        var height = (int)MathF.Round(width / Screen.Aspect);
        using var surface = SKSurface.Create(new SKImageInfo(width, height));
        Stage.DrawScreenshot(surface.Canvas, width, height);
        return new("moment", surface.Snapshot());
    }

    void BeginDrawing()
    {
        // Before drawing, because visuals may request another frame while they are drawn.
        NeedsDrawing = false;
        HasBeenDrawn = true;
    }
}
