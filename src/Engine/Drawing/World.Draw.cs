using SkiaSharp;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Drawing;

namespace Zoqa.Engine;

public sealed partial class World
{
    Stage? stage;

    internal Stage Stage => stage ??= new(this);

    /// <summary>Somebody looks at the pictures; a game that plays by itself draws none.</summary>
    public bool IsSeen { get; private set; }

    /// <summary>Draws what the cameras see, lowest first, then what lies over them. Whoever draws may ask for another picture.</summary>
    public void Draw(SKCanvas canvas, int width, int height)
    {
        (NeedsDrawing, IsSeen) = (false, true);
        Stage.Draw(canvas, width, height, isAnew: true);
    }

    /// <summary>The same, for a canvas that still shows the last picture: draws only where it looks different, and says where.</summary>
    /// <param name="isKept">Else the canvas is empty, and all is drawn as soon as anything looks different.</param>
    public IReadOnlyList<SKRectI> DrawChanges(SKCanvas canvas, int width, int height, bool isKept = true)
    {
        (NeedsDrawing, IsSeen) = (false, true);
        return Stage.Draw(canvas, width, height, isAnew: false, isKept);
    }

    /// <summary>Has the next picture drawn anew, without copies: so it tells which textures it needs in full size. The others go back to the half.</summary>
    public void ShrinkTextures() => Stage.ShrinkTextures();

    /// <summary>Keeps how everything looks at this moment. Whoever gets it disposes of it.</summary>
    /// <param name="width">In pixels; the height follows.</param>
    public Texture Photograph(int width)
    {
        var height = (int)MathF.Round(width / Screen.Aspect);
        using var surface = SKSurface.Create(new SKImageInfo(width, height));
        Stage.Photograph(surface.Canvas, width, height);
        return new("moment", surface.Snapshot());
    }
}
