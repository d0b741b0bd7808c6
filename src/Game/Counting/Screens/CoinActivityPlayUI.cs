using Zoqa.Container;
using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>The counting table, with what its best coin is worth.</summary>
public sealed class CoinActivityPlayUI : BaseUI
{
    const string Model = "zoqaCoinLevelModel";
    const float RollTime = 0.6f;

    IContainerManager? table;
    int shownBest = -1;

    public CoinActivityPlayUI() => (OpenAnim, CloseAnim) = (EUIAnim.ScaleIn, EUIAnim.ScaleOut);

    static CoinActivityControl Game => CoinActivityControl.I;

    static UIModule Screens => GameFrameEntry.GetModule<UIModule>();

    /// <summary>Tells what the best coin is worth.</summary>
    public Transform GetMergeCoinRectTrans => Get<Text>("CurRewardCoinText").Transform.Parent!;

    public Transform GetSupplementBtnRect => Get("SupplementBtn").Transform;

    /// <summary>Keys touch the tray that a tutorial points at, if it does.</summary>
    public void PointAt(Transform? tray)
    {
        var key = Get<EnterKey>("board");
        (key.Part, key.Enabled) = (tray?.GameObject, tray != null);
    }

    /// <summary>Raised coins go down first.</summary>
    public override bool GoBack() => Get("board").GetComponent<PileHand<Counting.Container>>()?.PutDown() == true || base.GoBack();

    protected override void Awake()
    {
        Game.Play();
        table = App.Make<IContainerManager>();
        table.Init(this);
        Listen(GlobalEventType.RefreshPlayUIInfo, _ => ShowWorth());
        Listen(GlobalEventType.DailyCoinShowBlock, _ => Get("Block").SetActive(true));
        Listen(GlobalEventType.DailyCoinHideBlock, _ => Get("Block").SetActive(false));
        Get("Block").SetActive(!Game.IsCompletedGuide);
        Get("Block").AddDown(DailyCoinGuideControl.I.Read);
        Get<Button>("SupplementBtn").AddClick(() =>
        {
            table.SupplementItem();
            if (table.IsSupplement)
                DailyCoinGuideControl.I.GuideOver();
        });
        Get<Button>("SettingBtn").AddClick(static () => Screens.Show<NewSettingUI>());
        LeaveBy(Leave, "CloseBtn");
        Get("sign").AddClick(SayWhenItPays);
        ShowWorth();
        ReportManager.StartGameModel(Model);
        AdControl.I.ReportActivityEnter(ActivityType.DayCoinActivity);
        AdControl.I.ReportStartLeve(0, Game.MaxMergeValue);
        CustomizationControl.I.PlayGameBGM(AudioDefine.bgm_counting);
    }

    protected override void OpenLater()
    {
        Screens.SetActive<StartUI>(false);
        if (Game.IsCompletedGuide && Game.IsFresh)
            table!.SupplementItem();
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

    /// <summary>The game waits as it is.</summary>
    void Leave()
    {
        if (table!.IsSupplement)
            return;
        AdControl.I.ReportGameQuit();
        CloseSelf();
        if (!Game.IsOverdue)
            SayWhenItPays();
    }

    /// <summary>There is no button for the prize, so who leaves could think that he has lost it.</summary>
    static void SayWhenItPays() => MainLevelPlayUICtrl.I.ShowTip("CoinActivity_PlayUI_when");

    void ShowWorth()
    {
        var best = Game.MaxMergeValue;
        if (best == shownBest)
            return;
        Get<Text>("MaxMergeText").Value = best.ToString();
        Get<Text>("NextMergeRewardText").Value = CoinActivityControl.RewardOf(CoinActivityControl.After(best)).ToBigNumExtension();
        var (worth, coins) = (Get<Text>("CurRewardCoinText"), CoinActivityControl.RewardOf(best));
        worth.Value = coins.ToBigNumExtension();
        if (shownBest > 0)
            Cheer(worth, CoinActivityControl.RewardOf(shownBest), coins);
        shownBest = best;
    }

    /// <summary>A better coin than ever: the medal leaps, and the prize grows.</summary>
    void Cheer(Text worth, long from, long to)
    {
        AudioControl.I.PlayAudio(AudioDefine.rewardsmall);
        Tween.Value(0f, 1f, RollTime, share => worth.Value = ((long)float.Lerp(from, to, share)).ToBigNumExtension()).OwnedBy(this);
        var medal = Get("medal").Transform;
        medal.LocalScale = new(1.35f);
        medal.ScaleTo(1, RollTime).Eased(Ease.OutBack).OwnedBy(this);
    }
}
