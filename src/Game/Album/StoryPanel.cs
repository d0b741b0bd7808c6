using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Album;

/// <summary>A story, and the panels that grow with it. When they are as high as they may be, its letters get smaller.</summary>
/// <param name="most">How high the first panel may be, as a share of the screen.</param>
sealed class StoryPanel(Text story, float most, params RectTransform[] panels)
{
    readonly float room = story.RectTransform.Size.Y;
    readonly float[] heights = [.. panels.Select(static panel => panel.Size.Y)];

    public void Show(string words)
    {
        (story.BestFit, story.Value) = (false, words);
        var (extra, left) = (MathF.Max(0, story.PreferredHeight - room), most * GameFrameEntry.GetModule<UIModule>().UIRoot.Size.Y - heights[0]);
        story.BestFit = extra > left;
        for (var i = 0; i < panels.Length; i++)
            panels[i].SetSize(Axis.Vertical, heights[i] + MathF.Min(extra, left));
    }
}
