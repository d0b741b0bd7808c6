/*
 * Builds five rows of buttons from the top down, each starting where the previous one ended. The
 * first four go through Show, whose buttons store the choice and then call Window.Enter, so that
 * the window is arranged with the new value. The last row has its own handler, Press. The texts in
 * Awake are set once for each instance, while Refresh reads the settings again to mark the current
 * choices.
 */
using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Developer;

/// <summary>The page with the settings of the tools and the speed of the game.</summary>
sealed class ToolSettingsPage : ToolPage
{
    const float LabelHeight = 76, Gap = 16;

    static readonly float[] sizes = [0.75f, 1, 1.25f, 1.5f], opacities = [0.3f, 0.6f, 0.8f, 1], speeds = [0, 0.2f, 0.5f, 1, 2, 5],
        margins = [0, 50, 100, 200];

    /// <summary>
    /// In the order of ToolSettings.Margins, because the index of a label is also the index of its
    /// margin.
    /// </summary>
    static readonly string[] sides = ["Above {0}", "Below {0}", "Left {0}", "Right {0}"];

    /// <summary>
    /// Filled in Awake, because each row needs the transform of the current instance. Refresh uses
    /// the indices 0 to 4.
    /// </summary>
    ToolRow[] rows = [];

    public override void Refresh()
    {
        var top = Show(0, 0, "size", sizes, ToolSettings.Scale, static value => ToolSettings.Scale = value);
        top = Show(1, top, "opacity", opacities, ToolSettings.Opacity, static value => ToolSettings.Opacity = value);
        top = Show(2, top, "speed", speeds, Time.TimeScale, static value => Time.TimeScale = value);
        var current = ToolSettings.Margins;
        string[] labels = [.. sides.Select((side, index) => ToolText.Translate(side, current[index]))];
        top = Show(3, top, "margins", labels, index => current[index] > 0, side =>
        {
            // Each tap takes the next margin: 50 becomes 100, and 200 becomes 0. A margin that is
            // not in the list has index -1, and so becomes 0 too.
            current[side] = margins[(Array.IndexOf(margins, current[side]) + 1) % margins.Length];
            ToolSettings.Margins = current;
        });
        string[] last = ["Dark colours", "Several fingers", "Close the tools until the next start"];
        rows[4].Show(top + LabelHeight, last, IsOn, Press);

        static bool IsOn(int button) => button switch { 0 => ToolSkin.IsDark, 1 => ToolSettings.ManyFingers, _ => false };
    }

    protected override void Awake()
    {
        Get<Text>("size").Value = ToolText.Translate("Size");
        Get<Text>("opacity").Value = ToolText.Translate("Opacity");
        Get<Text>("speed").Value = ToolText.Translate("Speed of the game");
        Get<Text>("margins").Value = ToolText.Translate("Margins");
        rows = [new(transform), new(transform), new(transform), new(transform), new(transform)];
    }

    void Press(int button)
    {
        if (button == 0)
        {
            ToolSkin.IsDark = !ToolSkin.IsDark;
            // Existing objects keep their colours, so the tools are created again.
            Window.Renew();
        }
        else if (button == 1)
        {
            Input.MultiTouchEnabled = ToolSettings.ManyFingers = !ToolSettings.ManyFingers;
            // This row does not go through Show, so nothing else would update the button.
            Refresh();
        }
        else
            Window.CloseTools();
    }

    /// <summary>Shows a row with a button for each value, in percent.</summary>
    float Show(int row, float top, string label, float[] choices, float value, Action<float> choose)
    {
        string[] labels = [.. choices.Select(static choice => $"{choice * 100:0} %")];
        // The comparison is exact: a size of 1.1, reached with two fingers or the wheel, marks no
        // button.
        return Show(row, top, label, labels, index => choices[index] == value, chosen => choose(choices[chosen]));
    }

    /// <summary>Shows a row of buttons below its label.</summary>
    /// <returns>
    /// The <paramref name="top"/> of the next row. It depends on the width, because the buttons can need several lines.
    /// </returns>
    float Show(int row, float top, string label, string[] choices, Func<int, bool> isOn, Action<int> choose)
    {
        Get(label).RectTransform.AnchoredPosition = new(0, -top - Gap);
        return Gap + rows[row].Show(top + LabelHeight, choices, isOn, chosen =>
        {
            choose(chosen);
            // Comes after the choice is stored, because a new size or margin can change the width,
            // and with it the number of lines.
            Window.Enter();
        });
    }
}
