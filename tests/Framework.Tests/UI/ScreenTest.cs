using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.UI;

namespace Zoqa.Framework.Tests.UI;

/// <summary>Creates a canvas with all layers, on which a test can open its own screens.</summary>
public abstract class ScreenTest : AssetTest
{
    static readonly string layers = string.Concat(Enum.GetNames<EUINode>().Select(name => $"""<rect name="{name}"/>"""));

    readonly IReadOnlyList<string> sortingLayersBefore = SortingLayers.Names;

    protected ScreenTest()
    {
        SortingLayers.Define("Default", "UIWindow");
        AddTemplate("UI/UIRoot", $"""<rect name="UIRoot">{layers}<rect name="Loading" active="false"/></rect>""");
        var canvas = GameObject.Rect("GFUICanvas");
        canvas.Tag = "GFUICanvas";
        canvas.AddComponent<Canvas>();
        new GameObject("UICamera", canvas.Transform).AddComponent<Camera>();
    }

    protected static UIModule Screens => GameFrameEntry.GetModule<UIModule>();

    public override void Dispose()
    {
        base.Dispose();
        SortingLayers.Define([.. sortingLayersBefore]);
    }

    /// <summary>Starts the framework with the templates that have been created so far.</summary>
    protected void StartScreens()
    {
        StartFramework();
        GameFrameEntry.Initialize(Screens);
        RunFrames(3);
    }

    /// <summary>Taps the centre of the screen, or drags from there to the side.</summary>
    protected void Tap(float slide = 0)
    {
        var middle = Screen.Size / 2;
        Input.Press(0, middle);
        RunFrames(1);
        Input.Move(0, middle + new Vector2(slide, 0));
        RunFrames(1);
        Input.Release(0, middle + new Vector2(slide, 0));
        RunFrames(1);
    }
}
