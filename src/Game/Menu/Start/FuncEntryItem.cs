using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>The button of a <see cref="StartEntry"/>.</summary>
public sealed class FuncEntryItem(StartEntry entry) : BaseItem
{
    /// <summary>Whoever is still in his first city sees by himself what there is to collect and to buy.</summary>
    static readonly DynamicBtn[] quietAtFirst = [DynamicBtn.StickerShopItem, DynamicBtn.CityIllustrateItem, DynamicBtn.IllustratedItem];

    readonly TreeNode news = RedDotSystem.I.GetTreeNode(RedDotPath.Of(entry.Id));
    readonly bool isQuiet = CharacterInfoControl.I.ChaLevel == 1 && quietAtFirst.Contains(entry.Id);
    Text? time;
    GameObject? clock;

    public DynamicBtn Id => entry.Id;

    /// <summary>There is a way to the feature now.</summary>
    public bool IsOpen { get; private set; }

    public bool HasNews => !isQuiet && news.Value > 0;

    protected override void InitializeComponent()
    {
        if (!isQuiet)
        {
            var badge = gameObject.AddComponent<RedDotUI>();
            (badge.Path, badge.Badge) = (RedDotPath.Of(entry.Id), Get("ReddotParent"));
        }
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
