using Zoqa.Engine;
using Zoqa.Engine.Drawing;

namespace Zoqa;

/// <summary>What every host does before the first frame, whether it has a window or not.</summary>
public static class Startup
{
    public const string FirstScene = "Start";

    /// <summary>The names under which features sort their pictures, from back to front.</summary>
    static readonly string[] sortingLayers =
        ["Default", "UIMain", "UIWindow", "UIPopup", "UITip", "UIAlert", "UIStory", "UIMessage", "Top"];

    public static void Begin(string scene = FirstScene)
    {
        SortingLayers.Define(sortingLayers);
        _ = Scenes.Load(scene);
    }
}
