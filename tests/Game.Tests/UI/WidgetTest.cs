/*
 * Builds a camera and a canvas on top of the world that `AssetTest` creates, so that `Make` can
 * turn XML into live objects under that canvas.
 */
using Zoqa.Engine;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.Templates;
using Zoqa.Engine.UI;
using Zoqa.Tests.Assets;

namespace Zoqa.Tests.UI;

/// <summary>A screen of 1080 x 1920 layout units for widgets that are written as templates are.</summary>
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
        // Comes before the base class shuts down the framework.
        UIItemPoolControl.I.OnDispose();
        base.Dispose();
    }

    protected GameObject Make(string xml)
    {
        var reader = new TemplateReader("test", static _ => null);
        var template = reader.Read(xml);
        // A template with reading problems fails the test here, before anything is instantiated.
        Assert.Empty(reader.Problems);
        return template.Instantiate(canvas);
    }
}
