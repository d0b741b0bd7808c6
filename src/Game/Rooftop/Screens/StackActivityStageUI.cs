using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>The reward for a served tower, or a better one for a short break. The argument is the height of the tower.</summary>
public sealed class StackActivityStageUI : LevelPopUI
{
    /// <summary>The height from which the tower is shown in full size, and the size of the lowest one.</summary>
    const float FullSizeFrom = 46, LowestSize = 0.6f;

    public StackActivityStageUI() => OpenSound = AudioDefine.tower;

    static StackActivityControl Game => StackActivityControl.I;

    static StackNodeManager? Roof => Screens.GetUI<StackActivityUI>()?.Roof;

    protected override bool OpensAutomatically => true;

    protected override void Awake()
    {
        var tower = GetArg<int>();
        Roof?.ShowTower();
        var isNew = !Game.IsStackMaxGetRewardValueList(tower);
        var isRecord = isNew && Game.GetMaxGetRewardValue() < tower;
        var hasChoice = isNew || StackActivityControl.HasNewTitle(tower);
        Get<StateComponent>("statePoint").SetState(isRecord ? "NewStage" : hasChoice ? "NewStageNoRecord" : "OldStage");
        var lowest = Tables.dicStackLevel.Values.Min(static row => row.StackTarget);
        Get("tower").Transform.LocalScale *= float.Lerp(LowestSize, 1, Math.Clamp((tower - lowest) / (FullSizeFrom - lowest), 0, 1));
        Get<Text>("TargetText").SetLang(LangKeyConst.StackRecord, tower);
        Get<Text>("HistoryRecordText").SetLang(LangKeyConst.StackHistoryRecord, Game.HistoryHighRecord);
        if (StackActivityControl.RewardsOf(tower, better: false) is [var plain, ..])
            Show(plain, "nor");
        var better = StackActivityControl.RewardsOf(tower, better: true);
        for (var i = 0; i < better.Count; i++)
            Show(better[i], $"sp{i + 1}");
        CloseByAction(() =>
        {
            if (Game.IsStackMaxGetRewardValueList(Settings.StackInsertCom))
                AdControl.I.ShowGameSettleInsertAD(nameof(StackActivityStageUI));
            Take(better: false);
            CloseSelf();
        }, "GetRewardBtn");
        OfferBreak("GetRewardVideoBtn", StackActivityControl.RewardPlace, () => Take(better: true));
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
        Roof?.RequestCheck();
    }

    /// <summary>Shows a reward: the amount of a currency, or the name of any other item.</summary>
    void Show(RewardData reward, string place)
    {
        Get<Image>("img_rewardIcon_" + place).SetItemIcon(reward.itemId);
        var isMoney = ItemhControl.I.GetItemType(reward.itemId) == ItemhType.Currencym;
        Get<Text>("txt_rewardNum_" + place).Value = isMoney ? reward.ShortCount : ItemhControl.I.GetItemLangName(reward.itemId);
    }
}
