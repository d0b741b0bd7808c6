using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.Templates;
using Zoqa.Engine.UI;

namespace Zoqa.Tests;

/// <summary>
/// Base of tests for widgets, which the tests describe in XML, as in templates. The screen has 1080 x 1920 layout units.
/// </summary>
public abstract class WidgetTest : AssetTest
{
    readonly RectTransform canvas;

    protected WidgetTest()
    {
        new GameObject("Camera").AddComponent<Camera>();
        canvas = GameObject.Rect("Canvas").RectTransform;
        canvas.GameObject.AddComponent<CanvasScaler>();
        canvas.GameObject.AddComponent<Canvas>();
    }

    public override void Dispose()
    {
        UIItemPoolControl.I.OnDispose();
        base.Dispose();
    }

    protected GameObject Make(string xml)
    {
        var reader = new TemplateReader("test", static _ => null);
        var template = reader.Read(xml);
        Assert.Empty(reader.Problems);
        return template.Instantiate(canvas);
    }

    /// <summary>Converts a point in layout units, measured from the middle of the screen, to pixels.</summary>
    protected static Vector2 Pixel(Vector2 point) => (point / new Vector2(1080, 1920) + new Vector2(0.5f)) * Screen.Size;

    protected void Tap() => Drag(Vector2.Zero);

    /// <summary>Touches the middle of the screen, and drags by a distance in layout units.</summary>
    protected void Drag(Vector2 distance, int frames = 10)
    {
        Input.Press(0, Pixel(Vector2.Zero));
        RunFrames(1);
        for (var i = 1; i <= frames; i++)
        {
            Input.Move(0, Pixel(distance * i / frames));
            RunFrames(1);
        }
        Input.Release(0, Pixel(distance));
        RunFrames(1);
    }
}
