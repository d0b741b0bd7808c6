using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>The daily invitation to the village. It tells the player what is new there.</summary>
public sealed class ChristmasBeginUI : FestivalInvitationUI
{
    const float Margin = 20;

    static ChristmasActControl Festival => ChristmasActControl.I;

    static bool IsChristmas => TimeUtil.LocalNow is { Month: 12, Day: 24 or 25 };

    /// <summary>The key of the greeting. On the first of January it is a New Year's greeting.</summary>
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
        Festival.MarkInvited();
        CloseBy("btn_close", "dim");
        CloseByAction(Accept<ChristmasActivityUI>, "btn_enter");
        if (IsChristmas)
            Get<Text>("txt_title").SetLang("ChristmasBeginUI_merry");
        ShowWords();
        EverySecond(() =>
        {
            var left = ChristmasActControl.Until(Festival.Timeline.EndTime);
            Get<Text>("txt_time_begin").Value = ExtesionMethod.GetMinSecStr_H(left, true);
        });
    }

    /// <summary>Shows the text, and makes its sheet and the whole panel high enough.</summary>
    void ShowWords()
    {
        var words = Get<Text>("txt_begin");
        words.Value = $"{Lang.Text(Greeting)}\n<color=#C2255C>{Lang.Text(News)}</color>";
        var missing = words.PreferredHeight - words.RectTransform.Size.Y;
        if (missing < 0)
            return;
        foreach (var part in (string[])["img_begin", "root"])
            Get<RectTransform>(part).SetSize(Axis.Vertical, Get<RectTransform>(part).Size.Y + missing + Margin);
    }
}
