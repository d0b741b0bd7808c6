using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Developer;

/// <param name="IsFolded">Whether the row also stands for all repetitions of the line.</param>
/// <param name="Prefix">Text before the line, such as the time and the scene.</param>
sealed record LogEntry(LogLine Line, bool IsFolded, bool IsChosen, string Prefix);

sealed class ToolLogItem : ToolCell<LogEntry>
{
    static readonly Color[] levels = [Color.Parse("#B9D7A0"), Color.Parse("#F2B33D"), Color.Parse("#E23B4E")];
    static readonly Color even = Color.Parse("#FFF9F0"), odd = Color.Parse("#FBEBD3"), chosen = Color.Parse("#FFCBDD");

    protected override void Awake() => Get<Button>("row").Clicked += () => Rows.Choose(Row);

    protected override void Show(int index)
    {
        Get<Image>("row").Color = ToolSkin.Paper(Row.IsChosen ? chosen : index % 2 == 0 ? even : odd);
        Get<Image>("level").Color = levels[(int)Row.Line.Level];
        Get<Text>("title").Value = Row.Prefix + Row.Line.Title;
        Get<Text>("count").Value = Row.IsFolded && Row.Line.Times > 1 ? $"× {Row.Line.Times}" : "";
    }
}
