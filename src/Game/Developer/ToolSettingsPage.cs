using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Developer;

/// <summary>How large and how dense the tools are, and how fast the game runs.</summary>
sealed class ToolSettingsPage : ToolPage
{
    const float RowHeight = 170, LabelHeight = 76;

    static readonly float[] sizes = [0.75f, 1, 1.25f, 1.5f], opacities = [0.3f, 0.6f, 0.8f, 1], speeds = [0, 0.2f, 0.5f, 1, 2, 5];

    ToolRow[] rows = [];

    public override void Refresh()
    {
        Show(0, sizes, ToolSettings.Scale, static value => ToolSettings.Scale = value);
        Show(1, opacities, ToolSettings.Opacity, static value => ToolSettings.Opacity = value);
        Show(2, speeds, Time.TimeScale, static value => Time.TimeScale = value);
        rows[3].Show(3 * RowHeight + LabelHeight, [ToolText.Say("No tools until the next start")], static _ => false, _ => Window.Leave());
    }

    protected override void Awake()
    {
        Get<Text>("size").Value = ToolText.Say("Size");
        Get<Text>("opacity").Value = ToolText.Say("Opacity");
        Get<Text>("speed").Value = ToolText.Say("Speed of the game");
        rows = [new(transform), new(transform), new(transform), new(transform)];
    }

    void Show(int row, float[] choices, float value, Action<float> choose) =>
        rows[row].Show(row * RowHeight + LabelHeight, [.. choices.Select(static choice => $"{choice * 100:0} %")], index => choices[index] == value, chosen =>
        {
            choose(choices[chosen]);
            Window.Enter();
        });
}
