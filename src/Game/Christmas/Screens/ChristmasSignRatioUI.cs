/*
 * Lists the entries of ChristmasSignControl.Pool, one row each, in a pop-up that owns the rows and
 * disposes of them with itself.
 */
namespace Zoqa.MainMenu;

/// <summary>The possible rewards in the socks, with their chances.</summary>
public sealed class ChristmasSignRatioUI : BaseUI
{
    readonly LoadTemplate<ChristmasSignRatioItem, (RewardData Reward, int Percent)> rows =
        new("UI/Items/ChristmasSignRatioItem", ChristmasSignControl.Pool, loadPerFrame: false);

    public ChristmasSignRatioUI()
    {
        UINode = EUINode.UITip;
        OpenAnim = EUIAnim.ScaleIn;
        CloseAnim = EUIAnim.ScaleOut;
    }

    public override void Dispose()
    {
        rows.Dispose();
        base.Dispose();
    }

    protected override void Awake()
    {
        CloseBy("btn_close", "img_mask");
        var list = Get<VerticalLayout_M>("imgContentBg");
        rows.StartLoadItem(list.RectTrans, static (row, entry) => row.Show(entry.Reward, entry.Percent), () =>
        {
            // Runs once the rows are loaded, since it needs the last one. The pool must not be
            // empty, or this index fails. The layout follows when all rows exist.
            rows.Items[^1].HideLine();
            list.RefreshChildsLayout();
        });
    }
}
