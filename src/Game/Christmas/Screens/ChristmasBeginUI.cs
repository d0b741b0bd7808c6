using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>The village invites the player, once a day, and says what is new there.</summary>
public sealed class ChristmasBeginUI : BaseUI
{
    const float Margin = 20;

    public ChristmasBeginUI() => (UINode, OpenAnim, CloseAnim) = (EUINode.UITip, EUIAnim.ScaleIn, EUIAnim.ScaleOut);

    static ChristmasActControl Festival => ChristmasActControl.I;

    static bool IsChristmas => TimeUtil.LocalNow is { Month: 12, Day: 24 or 25 };

    /// <summary>It comes at midnight, too, and then it is the first word of the year.</summary>
    static string Greeting => TimeUtil.LocalNow is { Month: 1, Day: 1 } ? "ChristmasBeginUI_newYear" : "ChristmasBeginUI_actStart";

    static string News => Festival.Socks.IsGiftReady ? "ChristmasBeginUI_25"
        : TimeUtil.LocalNow is { Month: 12, Day: 24 } ? "ChristmasBeginUI_24"
        : Festival.Level is { HasNewLevel: true, Standing.Level: > 1 } ? "ChristmasBeginUI_level"
        : Festival.Travel.HasNews ? "ChristmasBeginUI_sleigh"
        : Festival.Tree is { IsTaught: false, HasNews: true } ? "ChristmasBeginUI_tree"
        : Festival.Socks.HasNews ? "ChristmasBeginUI_sock"
        : "ChristmasBeginUI_fire";

    protected override void Awake()
    {
        Festival.Greeted();
        CloseBy("btn_close", "dim");
        LeaveBy(() =>
        {
            CloseSelf();
            StartUICtrl.I.Open<ChristmasActivityUI>();
        }, "btn_enter");
        if (IsChristmas)
            Get<Text>("txt_title").SetLang("ChristmasBeginUI_merry");
        ShowWords(Get<Text>("txt_begin"), Get<RectTransform>("img_begin"));
        EverySecond(() => Get<Text>("txt_time_begin").Value = ExtesionMethod.GetMinSecStr_H(ChristmasActControl.Until(Festival.Timeline.EndTime), true));
    }

    /// <summary>Their sheet is as high as they need.</summary>
    static void ShowWords(Text words, RectTransform sheet)
    {
        words.Value = $"{Lang.Text(Greeting)}\n<color=#C2255C>{Lang.Text(News)}</color>";
        if (words.PreferredHeight - words.RectTransform.Size.Y is >= 0 and var missing)
            sheet.SetSize(Axis.Vertical, sheet.Size.Y + missing + Margin);
    }
}
