using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>No cards are left: some can be had at once, others come by themselves after a while.</summary>
public sealed class foodRemindUI : LevelPopUI
{
    protected override bool IsPause => true;

    static LevelModelChangeCtrl Level => LevelModelChangeCtrl.I;

    protected override void Awake()
    {
        DeleteCarControl.I.StopCheckClearRemindUI(false);
        CloseBy("reject", "CloseBtn", "img_mask");
        var (cards, shared) = (Level.Current.CardsForBreak, ConfigMgr.Instance.settingConfig.ShareAddFoodCount);
        Get<Text>("addFoodText").SetLang("foodRemindUI_addFoodText", cards);
        Get<Text>("addFoodShareText").SetLang("foodRemindUI_addFoodText", shared);
        Get<Text>("foodTransportNum").Value = Level.GetWaitCardNumInGame().ToString();
        Offer("AddFoodBtn", Level.Current.Kind.Videos.Cards, () => Level.AddWaitCardNumInGame(cards, true));
        OfferShare("AddFoodShareBtn", "reject", () => Level.AddWaitCardNumInGame(shared, false));
        OfferShake();
        Get("CloseBtn").SetActive(!Get("reject").ActiveSelf);
        Listen(GlobalEventType.FreshTimerText, FreshTimerText);
    }

    public override void Refresh() => FreshTimerText([]);

    /// <summary>Where nothing is shared.</summary>
    void OfferShake()
    {
        if (!ShakeControl.I.CanShake || !Get("reject").ActiveSelf)
            return;
        Get("reject").SetActive(false);
        Get("AddFoodShakeBtn").SetActive(true);
        Get("ReddotParent").SetActive(!ShakeControl.I.CurShowShakeAddFlag);
        Get<Button>("AddFoodShakeBtn").AddClick(() =>
        {
            CloseSelf();
            MainLevelPlayUICtrl.I.popUITool.AddStartUIPopType(MainFunUIPopType.ShakeUI);
        });
    }

    /// <summary>The pop-up has nothing to say any more when the free cards are there.</summary>
    void FreshTimerText(object[] args)
    {
        if (Level.GetWaitCardNumInGame() > 0)
            CloseSelf();
        else if (Level.Current.Supply.CurWaitCardTimeCount > 0)
            Get<Text>("timerText").SetLang("foodRemindUI_timeText", Level.GetNoCardTimerMinute(), Level.GetNoCardTimerSecond().IntToString(true));
    }
}
