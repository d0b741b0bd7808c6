using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Album;

/// <summary>A text with panels that grow with it. If they reach their maximum height, the text gets smaller.</summary>
/// <param name="maxHeight">Maximum height of the first panel, as a fraction of the screen height.</param>
sealed class StoryPanel(Text story, float maxHeight, params RectTransform[] panels)
{
    readonly float textHeight = story.RectTransform.Size.Y;
    readonly float[] panelHeights = [.. panels.Select(static panel => panel.Size.Y)];

    public void Show(string words)
    {
        story.BestFit = false;
        story.Value = words;
        var growth = MathF.Max(0, story.PreferredHeight - textHeight);
        var maxGrowth = maxHeight * Screens.UIRoot.Size.Y - panelHeights[0];
        story.BestFit = growth > maxGrowth;
        for (var i = 0; i < panels.Length; i++)
            panels[i].SetSize(Axis.Vertical, panelHeights[i] + MathF.Min(growth, maxGrowth));
    }
}
