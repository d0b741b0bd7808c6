using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>Shown at the end of a game, with the height of its tallest tower. Offers another game.</summary>
public sealed class StackActivitySettleUI : LevelPopUI
{
    static StackActivityControl Game => StackActivityControl.I;

    protected override bool OpensAutomatically => true;

    protected override void Awake()
    {
        // A lost game was already reported.
        if (AdControl.I.IsLevelRunning)
            AdControl.I.ReportLevelComplete();
        var isRecord = Game.IsNewRecord;
        OpenSound = isRecord ? AudioDefine.rewardlarge : AudioDefine.dailyorder;
        Get<Text>("RecordText").SetLang(LangKeyConst.StackRecord, Game.Settle());
        Get<Text>("HistoryRecordText").SetLang(LangKeyConst.StackHistoryRecord, Game.HistoryHighRecord);
        Get("NewRecord").SetActive(isRecord);
        Get<Text>("texTip").SetLang(Game.GetSettleDescLangKey());
        EverySecond(ShowTries);
        Get<Button>("RechallengeBtn").AddClick(() =>
        {
            CloseSelf();
            LevelModelChangeCtrl.I.RestartLevel();
        });
        OfferBreak("RechallengeVideoBtn", StackActivityControl.NewGamePlace, LevelModelChangeCtrl.I.RestartLevel);
        CloseByAction(static () => TransitionUI.Show(Game.Level.Leave), "BackHomeBtn", "BackBtn");
    }

    /// <summary>Shows the number of free games. Called every second, because a new day brings new ones.</summary>
    void ShowTries()
    {
        var (left, most) = Game.GetLeftFreeCount();
        Get<Text>("FreeChallengeInfoText").SetLang(LangKeyConst.StackFreeCount, left, most);
        Get("RechallengeBtn").SetActive(left > 0);
        Get("objRechallengeVideoBtn").SetActive(left == 0);
    }
}
