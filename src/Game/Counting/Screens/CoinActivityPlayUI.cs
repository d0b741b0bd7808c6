using Zoqa.Container;
using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>The screen of the counting table, which also shows the reward for the best coin.</summary>
public sealed class CoinActivityPlayUI : BaseUI
{
    const string Model = "zoqaCoinLevelModel";
    const float RollTime = 0.6f;

    IContainerManager? table;
    int shownBest = -1;

    public CoinActivityPlayUI()
    {
        OpenAnim = EUIAnim.ScaleIn;
        CloseAnim = EUIAnim.ScaleOut;
    }

    static CoinActivityControl Game => CoinActivityControl.I;

    /// <summary>The display of the reward for the best coin.</summary>
    public Transform GetMergeCoinRectTrans => Get<Text>("CurRewardCoinText").Transform.Parent!;

    public Transform GetSupplementBtnRect => Get("SupplementBtn").Transform;

    /// <summary>Sets the tray that Enter taps, because the tutorial points at it; null for none.</summary>
    public void PointAt(Transform? tray)
    {
        var key = Get<DefaultButton>("board");
        key.ClickTarget = tray?.GameObject;
        key.Enabled = tray != null;
    }

    // Lowers raised coins first.
    public override bool GoBack() => Get("board").GetComponent<PileHand<Counting.Container>>()?.PutDown() == true || base.GoBack();

    protected override void Awake()
    {
        Game.Play();
        table = App.Make<IContainerManager>();
        table.Init(this);
        if (Game.IsCompletedGuide && Game.IsFresh)
            table.SupplementItem();
        Listen(GlobalEventType.RefreshPlayUIInfo, _ => ShowReward());
        Listen(GlobalEventType.DailyCoinShowBlock, _ => Get("Block").SetActive(true));
        Listen(GlobalEventType.DailyCoinHideBlock, _ => Get("Block").SetActive(false));
        Get("Block").SetActive(!Game.IsCompletedGuide);
        Get("Block").AddDown(DailyCoinGuideControl.I.OnTextRead);
        Get<Button>("SupplementBtn").AddClick(() =>
        {
            table.SupplementItem();
            if (table.IsSupplement)
                DailyCoinGuideControl.I.GuideOver();
        });
        Get<Button>("SettingBtn").AddClick(static () => Screens.Show<NewSettingUI>());
        CloseByAction(Leave, "CloseBtn");
        Get("sign").AddClick(ExplainReward);
        ShowReward();
        ReportManager.StartGameModel(Model);
        AdControl.I.ReportActivityEnter(ActivityType.DayCoinActivity);
        AdControl.I.ReportStartLeve(0, Game.MaxMergeValue);
        CustomizationControl.I.PlayGameBGM(AudioDefine.bgm_counting);
    }

    protected override void OpenLater()
    {
        Screens.SetActive<StartUI>(false);
        DailyCoinGuideControl.I.Begin(this);
    }

    protected override void CloseBefore()
    {
        base.CloseBefore();
        if (table == null)
            return;
        Screens.SetActive<StartUI>(true);
        table.OnDispose();
        DailyCoinGuideControl.I.Stop();
        CustomizationControl.I.PlayMapBGM();
        if (AppSetting.mineGameModelName == Model)
            ReportManager.StartGameModel(MineGameModel.None);
    }

    /// <summary>Leaves the table, except during a deal. The player can continue the game later.</summary>
    void Leave()
    {
        if (table!.IsSupplement)
            return;
        AdControl.I.ReportGameQuit();
        CloseSelf();
        if (!Game.IsOverdue)
            ExplainReward();
    }

    /// <summary>
    /// Tells when the reward is paid. There is no button for it, so a player who leaves could think that it is lost.
    /// </summary>
    static void ExplainReward() => MainLevelPlayUICtrl.I.ShowTip("CoinActivity_PlayUI_when");

    void ShowReward()
    {
        var best = Game.MaxMergeValue;
        if (best == shownBest)
            return;
        Get<Text>("MaxMergeText").Value = best.ToString();
        Get<Text>("NextMergeRewardText").Value = CoinActivityControl.RewardOf(CoinActivityControl.NextCoin(best)).ToBigNumExtension();
        var rewardText = Get<Text>("CurRewardCoinText");
        var coins = CoinActivityControl.RewardOf(best);
        rewardText.Value = coins.ToBigNumExtension();
        if (shownBest > 0)
            Celebrate(rewardText, CoinActivityControl.RewardOf(shownBest), coins);
        shownBest = best;
    }

    /// <summary>Celebrates a new best coin: the medal jumps, and the reward counts up.</summary>
    void Celebrate(Text rewardText, long from, long to)
    {
        AudioControl.I.PlayAudio(AudioDefine.rewardsmall);
        Tween.Value(0f, 1f, RollTime, progress => rewardText.Value = ((long)float.Lerp(from, to, progress)).ToBigNumExtension()).OwnedBy(this);
        var medal = Get("medal").Transform;
        medal.LocalScale = new(1.35f);
        medal.ScaleTo(1, RollTime).Eased(Ease.OutBack).OwnedBy(this);
    }
}
