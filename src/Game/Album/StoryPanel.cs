using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Album;

/// <summary>A text with panels that grow with it. If they reach their maximum height, the text gets smaller.</summary>
/// <param name="maxHeight">Maximum height of the first panel, as a fraction of the screen height.</param>
sealed class StoryPanel(Text story, float maxHeight, params RectTransform[] panels)
{
    readonly float room = story.RectTransform.Size.Y;
    readonly float[] heights = [.. panels.Select(static panel => panel.Size.Y)];

    public void Show(string words)
    {
        story.BestFit = false;
        story.Value = words;
        var extra = MathF.Max(0, story.PreferredHeight - room);
        var left = maxHeight * Screens.UIRoot.Size.Y - heights[0];
        story.BestFit = extra > left;
        for (var i = 0; i < panels.Length; i++)
            panels[i].SetSize(Axis.Vertical, heights[i] + MathF.Min(extra, left));
    }
}
