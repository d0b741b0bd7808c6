using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>The announcement of the festival: the village in a snow globe, and the time until it opens.</summary>
public sealed class ChristmasNoticeUI : BaseUI
{
    public ChristmasNoticeUI()
    {
        UINode = EUINode.UITip;
        OpenAnim = EUIAnim.ScaleIn;
        CloseAnim = EUIAnim.ScaleOut;
    }

    static ChristmasActControl Festival => ChristmasActControl.I;

    protected override void Awake()
    {
        CloseBy("btn_close", "img_mask");
        Festival.VisitNotice();
        EverySecond(() =>
        {
            var left = ChristmasActControl.Until(Festival.Timeline.FirstStageBeginTime);
            Get<Text>("txt_time_pre").Value = ExtesionMethod.GetMinSecStr_H(left, true);
        });
    }
}
