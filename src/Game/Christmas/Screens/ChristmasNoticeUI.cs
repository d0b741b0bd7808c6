using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>The village waits in a snow globe until the festival begins.</summary>
public sealed class ChristmasNoticeUI : BaseUI
{
    public ChristmasNoticeUI() => (UINode, OpenAnim, CloseAnim) = (EUINode.UITip, EUIAnim.ScaleIn, EUIAnim.ScaleOut);

    static ChristmasActControl Festival => ChristmasActControl.I;

    protected override void Awake()
    {
        CloseBy("btn_close", "img_mask");
        Festival.VisitNotice();
        EverySecond(() => Get<Text>("txt_time_pre").Value = ExtesionMethod.GetMinSecStr_H(ChristmasActControl.Until(Festival.Timeline.FirstStageBeginTime), true));
    }
}
