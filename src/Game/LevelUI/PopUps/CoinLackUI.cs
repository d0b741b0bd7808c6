using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>A slot costs more than the player has: offers coins towards it.</summary>
public sealed class CoinLackUI : LevelPopUI
{
    /// <summary>The least share of the cheapest slot that is worth a video.</summary>
    const double LeastShare = 0.2;

    protected override bool IsPause => true;

    protected override void Awake()
    {
        DeleteCarControl.I.StopCheckClearRemindUI(false);
        CloseBy("rejectBtn", "img_mask");
        var slot = BoxControl.I.boxInfos[GetArg<int>(0)];
        var reward = RewardFor(slot);
        var (cheapest, coins) = (CheapestWith(slot), CharacterInfoControl.I.ChaCoin);
        Get<Text>("price").SetLang(cheapest <= coins ? "CoinLackUI_cheaper" : "CoinLackUI_desc", slot.Price, coins, cheapest);
        Get<Text>("texAddCoin").Value = "+" + reward.ToBigNumExtension();
        Get<Text>("texAddCoinAD").Value = Get<Text>("texAddCoinShare").Value =
            $"{Lang.Text("collectionUI_receive")}<sprite name=\"home_icon_jinbi\">{reward.ToBigNumExtension()}";
        Offer("getCoinADBtn", VideoPlaces.Coins, Pay);
        if (reward > slot.unlockParam - CharacterInfoControl.I.ChaCoin)
            OfferShare("shareBtn", "getCoinADBtn", Pay);

        void Pay() => MainLevelPlayUICtrl.I.PayCoins(reward);
    }

    /// <summary>What is missing, but no more than a share of the cheapest locked slot, and no less than is worth the wait.</summary>
    public static long RewardFor(BoxInfo tapped)
    {
        var cheapest = CheapestWith(tapped);
        var missing = tapped.unlockParam - CharacterInfoControl.I.ChaCoin;
        return Math.Max(Math.Min(missing, (long)(cheapest * ConfigMgr.Instance.settingConfig.lackCoin_config1)), (long)(cheapest * LeastShare));
    }

    static long CheapestWith(BoxInfo tapped) => BoxControl.I.boxInfos
        .Where(static box => box is { isNoUseBox: false, IsUnlock: false, boxUnlockState: BoxUnlockState.CoinUnlock })
        .Append(tapped).Min(static box => box.unlockParam);
}
