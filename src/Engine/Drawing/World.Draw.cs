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
        Stage.Draw(canvas, width, height, isAnew: true);
    }

    /// <summary>The same, for a canvas that still shows the last picture: draws only where it looks different, and says where.</summary>
    public IReadOnlyList<SKRectI> DrawChanges(SKCanvas canvas, int width, int height)
    {
        NeedsDrawing = false;
        return Stage.Draw(canvas, width, height, isAnew: false);
    }
}
