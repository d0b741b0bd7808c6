using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>Offers coins in return for a short break, because a slot costs more than the player has.</summary>
public sealed class CoinLackUI : LevelPopUI
{
    /// <summary>Minimum reward, as a fraction of the price of the cheapest slot.</summary>
    const double MinShare = 0.2;

    protected override bool IsPause => true;

    protected override void Awake()
    {
        DeleteCarControl.I.StopCheckClearRemindUI(false);
        CloseBy("rejectBtn", "img_mask");
        var slot = BoxControl.I.boxInfos[GetArg<int>(0)];
        var reward = RewardFor(slot);
        var cheapest = CheapestWith(slot);
        var coins = CharacterInfoControl.I.ChaCoin;
        Get<Text>("price").SetLang(cheapest <= coins ? "CoinLackUI_cheaper" : "CoinLackUI_desc", slot.Price, coins, cheapest);
        Get<Text>("texAddCoin").Value = "+" + reward.ToBigNumExtension();
        foreach (var name in (string[])["texAddCoinAD", "texAddCoinShare"])
            Get<Text>(name).Value = $"{Lang.Text("collectionUI_receive")}<sprite name=\"home_icon_jinbi\">{reward.ToBigNumExtension()}";
        OfferBreak("getCoinADBtn", VideoPlaces.Coins, Pay);
        if (reward > slot.unlockParam - CharacterInfoControl.I.ChaCoin)
            OfferShare("shareBtn", "getCoinADBtn", Pay);

        void Pay() => MainLevelPlayUICtrl.I.PayCoins(reward);
    }

    /// <summary>
    /// Number of coins to offer for a slot: those that are missing, within limits that depend on the price of the cheapest locked
    /// slot.
    /// </summary>
    public static long RewardFor(BoxInfo tapped)
    {
        var cheapest = CheapestWith(tapped);
        var missing = tapped.unlockParam - CharacterInfoControl.I.ChaCoin;
        return Math.Max(Math.Min(missing, (long)(cheapest * Settings.lackCoin_config1)), (long)(cheapest * MinShare));
    }

    static long CheapestWith(BoxInfo tapped) => BoxControl.I.boxInfos
        .Where(static box => box is { isNoUseBox: false, IsUnlock: false, boxUnlockState: BoxUnlockState.CoinUnlock })
        .Append(tapped).Min(static box => box.unlockParam);
}
