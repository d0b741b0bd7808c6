using SkiaSharp;
using Zoqa.Engine.Drawing;

namespace Zoqa.Engine;

public sealed partial class World
{
    Stage? stage;

    internal Stage Stage => stage ??= new(this);

    /// <summary>Draws what the cameras see, lowest first, then what lies over them. Whoever draws may ask for another picture.</summary>
    public void Draw(SKCanvas canvas, int width, int height)
    {
        NeedsDrawing = false;
        Stage.Draw(canvas, width, height);
    }
}
