/*
 * Sets up several ways to get cards (a break, a share or shaking) and then waits for the supply to
 * refill. Awake wires the buttons and listens for the timer event; each event, like each Refresh,
 * runs the same check, which either closes the pop-up or redraws the countdown. Closing therefore
 * depends on the card count, not on which source filled it.
 */
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>Shown when no cards are left. Offers new cards immediately, and shows the time until free ones arrive.</summary>
public sealed class foodRemindUI : LevelPopUI
{
    protected override bool IsPause => true;

    static LevelModelChangeCtrl Level => LevelModelChangeCtrl.I;

    protected override void Awake()
    {
        DeleteCarControl.I.StopCheckClearRemindUI(false);
        CloseBy("reject", "CloseBtn", "img_mask");
        var cards = Level.Current.CardsForBreak;
        var shared = Settings.ShareAddFoodCount;
        Get<Text>("addFoodText").SetLang("foodRemindUI_addFoodText", cards);
        Get<Text>("addFoodShareText").SetLang("foodRemindUI_addFoodText", shared);
        Get<Text>("foodTransportNum").Value = Level.GetWaitCardNumInGame().ToString();
        OfferBreak("AddFoodBtn", Level.Current.Kind.Videos.Cards, () => Level.AddWaitCardNumInGame(cards, true));
        AcceptByKey("AddFoodBtn", "reject");
        // OfferShare's result also decides whether the separate close button is visible.
        Get("CloseBtn").SetActive(OfferShare("AddFoodShareBtn", "reject", () => Level.AddWaitCardNumInGame(shared, false)));
        OfferShake();
        Listen(GlobalEventType.FreshTimerText, FreshTimerText);
    }

    /// <summary>
    /// The handler never reads its arguments, so an empty array is enough to run it outside the
    /// event.
    /// </summary>
    public override void Refresh() => FreshTimerText([]);

    void OfferShake()
    {
        Get("AddFoodShakeBtn").SetActive(ShakeControl.I.CanShake);
        Get("ReddotParent").SetActive(!ShakeControl.I.CurShowShakeAddFlag);
        Get<Button>("AddFoodShakeBtn").AddClick(() =>
        {
            CloseSelf();
            MainLevelPlayUICtrl.I.popUITool.AddStartUIPopType(MainFunUIPopType.ShakeUI);
        });
    }

    /// <summary>Updates the remaining time, and closes the pop-up when the free cards have arrived.</summary>
    void FreshTimerText(object[] args)
    {
        // The count is tested before the timer, so arrived cards close the pop-up even if time
        // remains. With no cards and no time left, the previous text stays.
        if (Level.GetWaitCardNumInGame() > 0)
            CloseSelf();
        else if (Level.Current.Supply.CurWaitCardTimeCount > 0)
            Get<Text>("timerText").SetLang("foodRemindUI_timeText", Level.GetNoCardTimerMinute(), Level.GetNoCardTimerSecond().IntToString(true));
    }
}
