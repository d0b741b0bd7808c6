using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>A guest got his tower: the plain reward, or a better one after a short break. It is opened with the height.</summary>
public sealed class StackActivityStageUI : LevelPopUI
{
    public StackActivityStageUI() => OpenSound = AudioDefine.tower;

    static StackActivityControl Game => StackActivityControl.I;

    static StackNodeManager? Roof => GameFrameEntry.GetModule<UIModule>().GetUI<StackActivityUI>()?.Roof;

    protected override bool ComesByItself => true;

    protected override void Awake()
    {
        var tower = GetArg<int>();
        Roof?.ShowTower();
        var isRecord = Game.GetMaxGetRewardValue() <= tower;
        Get<StateComponent>("statePoint").SetState(Game.IsStackMaxGetRewardValueList(tower) ? "OldStage" : isRecord ? "NewStage" : "NewStageNoRecord");
        Get<Text>("TargetText").SetLang(LangKeyConst.StackRecord, tower);
        if (StackActivityControl.RewardsOf(tower, better: false) is [var plain, ..])
            Show(plain, "nor");
        var better = StackActivityControl.RewardsOf(tower, better: true);
        for (var i = 0; i < better.Count; i++)
            Show(better[i], $"sp{i + 1}");
        LeaveBy(() =>
        {
            if (Game.IsStackMaxGetRewardValueList(ConfigMgr.Instance.settingConfig.StackInsertCom))
                AdControl.I.ShowGameSettleInsertAD(nameof(StackActivityStageUI));
            Take(better: false);
            CloseSelf();
        }, "GetRewardBtn");
        Offer("GetRewardVideoBtn", StackActivityControl.RewardPlace, () => Take(better: true));
        Get<UIVideoBtn>("GetRewardVideoBtn").TakesTickets = isRecord;

        void Take(bool better)
        {
            AudioControl.I.PlayAudio(AudioDefine.rewardsmall);
            Game.TakeReward(tower, better);
        }
    }

    protected override void CloseBefore()
    {
        base.CloseBefore();
        Roof?.CheckAgain();
    }

    /// <summary>Money is counted, a thing is named.</summary>
    void Show(RewardData reward, string place)
    {
        Get<Image>("img_rewardIcon_" + place).SetItemIcon(reward.itemId);
        var isMoney = ItemhControl.I.GetItemType(reward.itemId) == ItemhType.Currencym;
        Get<Text>("txt_rewardNum_" + place).Value = isMoney ? reward.ShortCount : ItemhControl.I.GetItemLangName(reward.itemId);
    }
}
