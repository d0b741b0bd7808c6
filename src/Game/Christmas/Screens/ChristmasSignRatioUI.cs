namespace Zoqa.MainMenu;

/// <summary>What the socks may hold, and how often.</summary>
public sealed class ChristmasSignRatioUI : BaseUI
{
    readonly List<ChristmasSignRatioItem> rows = [];

    public ChristmasSignRatioUI() => (UINode, OpenAnim, CloseAnim) = (EUINode.UITip, EUIAnim.ScaleIn, EUIAnim.ScaleOut);

    public override void Dispose()
    {
        foreach (var row in rows)
            row.Dispose();
        base.Dispose();
    }

    protected override void Awake()
    {
        CloseBy("btn_close", "img_mask");
        var list = Get<VerticalLayout_M>("imgContentBg");
        foreach (var (reward, percent) in ChristmasSignControl.Pool)
        {
            var row = new ChristmasSignRatioItem(reward, percent);
            row.Instantiate(list.RectTrans);
            rows.Add(row);
        }
        rows.LastOrDefault()?.HideLine();
        list.RefreshChildsLayout();
    }
}
