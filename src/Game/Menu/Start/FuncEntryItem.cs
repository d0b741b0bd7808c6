using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>The button of a <see cref="StartEntry"/>.</summary>
public sealed class FuncEntryItem(StartEntry entry) : BaseItem
{
    readonly TreeNode news = RedDotSystem.I.GetTreeNode(RedDotPath.Of(entry.Id));
    Text? time;
    GameObject? clock;

    public DynamicBtn Id => entry.Id;

    /// <summary>There is a way to the feature now.</summary>
    public bool IsOpen { get; private set; }

    public bool HasNews => news.Value > 0;

    protected override void InitializeComponent()
    {
        var badge = gameObject.AddComponent<RedDotUI>();
        (badge.Path, badge.Badge) = (RedDotPath.Of(entry.Id), Get("ReddotParent"));
        if (entry.TimeLeft != null)
            (time, clock) = (Get<Text>("txt_time"), Get("time"));
        Get<Button>("btn_open").AddClick(entry.Open);
    }

    public override void Refresh()
    {
        IsOpen = entry.IsOpen();
        gameObject.SetActive(IsOpen);
        time?.Value = entry.TimeLeft!();
        clock?.SetActive(time?.Value != "");
    }
}
