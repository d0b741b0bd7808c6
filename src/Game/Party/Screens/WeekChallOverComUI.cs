/*
 * Plays a short finale. Awake fades in the background, places the dancers and starts
 * PresentDrinks, a routine that puts the cups into the row one at a time. Taps go to SkipOrClose,
 * which works with the routine through two flags: isSkipped drops the pauses between cups, and
 * isOver, set at the routine's end, lets a tap close the screen. On closing, the level goes on to
 * its next drink if its screen is still open.
 */
using System.Collections;
using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>The end of the party: presents all its drinks. After that the player leaves the level.</summary>
public sealed class WeekChallOverComUI : BaseUI
{
    const int Fanfare = 1064;
    const float FadeTime = 0.25f, CupGap = 0.25f, PopTime = 0.2f;

    /// <summary>The dancer that appears if the player has none.</summary>
    const int Bobo = 1004;

    /// <summary>The positions of the dancers, from the middle outwards.</summary>
    static readonly Vector2[] spots = [new(0, 508), new(-184, 512), new(184, 512), new(-368, 522), new(368, 522)];

    readonly List<WeekChallComCupItem> cups = [];
    readonly List<RoleItem> dancers = [];
    bool isSkipped, isOver;

    public WeekChallOverComUI()
    {
        UINode = EUINode.UITip;
        OpenSound = Fanfare;
        CloseSound = 0;
    }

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
        CloseByAction(SkipOrClose, "imgMask");
        ShowDancers();
        World.Current.Routines.Start(PresentDrinks(), this);
    }

    protected override void CloseBefore()
    {
        base.CloseBefore();
        if (MainLevelPlayUICtrl.I.IsOpen)
            Party.Level.StartNextDrink();
    }

    public override void Dispose()
    {
        foreach (var item in (BaseItem[])[.. cups, .. dancers])
            item.Dispose();
        base.Dispose();
    }

    /// <summary>Shows some of the player's dancers, in random order.</summary>
    void ShowDancers()
    {
        var owned = ItemhControl.I.GetBuyedPellet();
        RandomHelper.Shuffle(owned);
        // With no dancer owned, the list becomes just Bobo. Zip stops at the shorter sequence, so
        // at most five dancers appear; two of them take the spots at x 0 and -184.
        foreach (var (brand, spot) in owned.DefaultIfEmpty(Bobo).Zip(spots))
        {
            var dancer = new RoleItem();
            dancer.Instantiate(Get("dancers").Transform);
            dancer.SetData(brand, spot);
            dancers.Add(dancer);
        }
    }

    /// <summary>
    /// Called when the player taps: shows all remaining drinks immediately, or closes the screen if there are none.
    /// </summary>
    void SkipOrClose()
    {
        // The routine reads this flag after each cup, so a pause that is already running still
        // finishes, and the remaining cups follow without one.
        isSkipped = true;
        if (isOver)
            CloseSelf();
    }

    IEnumerator PresentDrinks()
    {
        yield return Wait.Seconds(FadeTime);
        var row = Get("cupIconRect");
        var drinks = Party.Data.curLevelIDs;
        var places = row.GetComponent<MidLayoutNoSort>()!.GetPosList(drinks.Count);
        // The smaller count keeps both lists within their ends if the layout gives fewer places
        // than there are drinks.
        for (var i = 0; i < Math.Min(drinks.Count, places.Count); i++)
        {
            var cup = new WeekChallComCupItem();
            cup.Instantiate(row.Transform);
            cup.Show(Tables.dicWeekChallLevel[drinks[i]], places[i]);
            cups.Add(cup);
            AudioControl.I.PlayAudio(AudioDefine.putdown);
            if (!isSkipped)
                yield return Wait.Seconds(CupGap);
        }
        Get<Text>("texReward").SetLang("weekChallG_Get", $"<sprite name=\"home_icon_daibi\"><#FFBCC2>{Party.PaidByDrinks}");
        // The pattern also fails for a missing argument, so the total stays hidden unless the
        // final drink itself paid stickers.
        Get("texReward").SetActive(GetArg<PartyDrink>() is { Stickers: > 0 });
        Get("texTip").SetActive(true);
        Get("objStartEff").SetActive(true);
        isOver = true;
    }
}
