using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>The button of a <see cref="StartEntry"/>.</summary>
public sealed class FuncEntryItem(StartEntry entry) : BaseItem
{
    GameObject? redDot;
    Text? time;

    public DynamicBtn Id => entry.Id;

    /// <summary>There is a way to the feature now.</summary>
    public bool IsOpen { get; private set; }

    public bool HasNews { get; private set; }

    protected override void InitializeComponent()
    {
        redDot = Get("ReddotParent");
        time = entry.TimeLeft == null ? null : Get<Text>("txt_time");
        Get<Button>("btn_open").AddClick(entry.Open);
    }

    protected override void Awake() => Refresh();

    public override void Refresh()
    {
        (IsOpen, HasNews) = (entry.IsOpen(), entry.HasNews());
        gameObject.SetActive(IsOpen);
        redDot?.SetActive(HasNews);
        time?.Value = entry.TimeLeft!();
    }
}
