using System.Collections;
using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>The party is over: all its drinks come on stage once more. Then the player goes home.</summary>
public sealed class WeekChallOverComUI : BaseUI
{
    const int Fanfare = 1064;
    const float FadeTime = 0.25f, CupGap = 0.25f, PopTime = 0.2f;

    readonly List<WeekChallComCupItem> cups = [];
    bool isHurried, isOver;

    public WeekChallOverComUI() => (UINode, OpenSound, CloseSound) = (EUINode.UITip, Fanfare, 0);

    static WeekLimitChallControl Party => WeekLimitChallControl.I;

    protected override void Awake()
    {
        foreach (var hidden in (string[])["texTip", "texReward"])
            Get(hidden).SetActive(false);
        var title = Get<RectTransform>("tiltle");
        title.LocalScale = default;
        title.ScaleTo(1, PopTime).Eased(Ease.OutBack);
        var back = Get<CanvasGroup>("imgBg");
        back.Alpha = 0;
        back.FadeTo(1, FadeTime);
        LeaveBy(GoOn, "imgMask");
        World.Current.Routines.Start(Parade(), this);
    }

    protected override void CloseBefore()
    {
        base.CloseBefore();
        if (MainLevelPlayUICtrl.I.IsOpen)
            Party.Level.GoOn();
    }

    public override void Dispose()
    {
        foreach (var cup in cups)
            cup.Dispose();
        base.Dispose();
    }

    /// <summary>The first tap lets all drinks that are left come at once.</summary>
    void GoOn()
    {
        isHurried = true;
        if (isOver)
            CloseSelf();
    }

    IEnumerator Parade()
    {
        yield return Wait.Seconds(FadeTime);
        var (row, drinks) = (Get("cupIconRect"), Party.Data.curLevelIDs);
        var places = row.GetComponent<MidLayoutNoSort>()!.GetPosList(drinks.Count);
        for (var i = 0; i < Math.Min(drinks.Count, places.Count); i++)
        {
            var cup = new WeekChallComCupItem();
            cup.Instantiate(row.Transform);
            cup.Show(ConfigMgr.Instance.dicWeekChallLevel[drinks[i]], places[i]);
            cups.Add(cup);
            AudioControl.I.PlayAudio(AudioDefine.putdown);
            if (!isHurried)
                yield return Wait.Seconds(CupGap);
        }
        Get<Text>("texReward").SetLang("weekChallG_Get", $"<sprite name=\"home_icon_daibi\"><#FFBCC2>{Party.PaidByDrinks}");
        Get("texReward").SetActive(GetArg<PartyDrink>() is { Stickers: > 0 });
        Get("texTip").SetActive(true);
        Get("objStartEff").SetActive(true);
        isOver = true;
    }
}
