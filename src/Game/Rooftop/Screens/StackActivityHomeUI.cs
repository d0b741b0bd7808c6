/*
 * Fills the start screen once in Awake and then refreshes the tries and start buttons every second
 * through ShowTries. The ranking loads in the background, and its one task serves both ShowPlace
 * and the ranking screen. Both start buttons lead to Start, one of them by way of a short break.
 */
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>
/// The screen from which the player starts the rooftop game. Shows their tallest tower and their place in the ranking.
/// </summary>
public sealed class StackActivityHomeUI : LevelPopUI
{
    static StackActivityControl Game => StackActivityControl.I;

    protected override void Awake()
    {
        AdControl.I.ReportActivityEnter(ActivityType.stack);
        // Not awaited here, so the rest of the screen is set up without waiting for the ranking.
        var ranking = StackRank.GetRanking();
        CloseBy("CloseBtn", "Block");
        Get<StateComponent>("statePoint").SetState(StackActivityControl.IsAreadyUnlock ? "OpenState" : "WaitState");
        Get<Text>("texStartTip").SetLang("StackUnlockTip", StackActivityControl.UnlockDays);
        ShowPlace(ranking);
        Get<Text>("RankName").Value = PersonalInfoControl.I.PlayerNameId;
        Get<Text>("RankLayer").SetLang(LangKeyConst.StackRecord, Game.HistoryHighRecord);
        Get<Button>("RankBtn").AddClick(() => Screens.Show<StackRankUI>(ranking));
        Get<Button>("StartBtn").AddClick(Start);
        OfferBreak("StartVideoBtn", StackActivityControl.NewGamePlace, Start);
        EverySecond(ShowTries);
    }

    async void ShowPlace(Task<StackRanking> ranking)
    {
        Get<Text>("Rank").Value = "-";
        var place = (await ranking).Place;
        // The screen may have been closed during the await, and its texts must not be touched
        // then.
        if (!m_isDispose)
            Get<Text>("Rank").Value = place;
    }

    void ShowTries()
    {
        var (left, most) = Game.GetLeftFreeCount();
        // With 0 tries left, StartBtn still shows while IsInitEnter is false. The two buttons
        // below get opposite states, so one of them is available at a time.
        var isFree = left > 0 || !Game.IsInitEnter;
        Get<Text>("FreeInfoText").SetLang(LangKeyConst.StackFreeCount, left, most);
        Get("StartBtn").SetActive(isFree);
        Get("objStartVideoBtn").SetActive(!isFree);
        Get<Text>("texStartBtn").SetLang(Game.StartsNewGame ? LangKeyConst.StackActivityHomeUI_Start : LangKeyConst.StackActivityHomeUI_Continue);
    }

    static void Start() => TransitionUI.Show(Game.Level.Enter);
}
