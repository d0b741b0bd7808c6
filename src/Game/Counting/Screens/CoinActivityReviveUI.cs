/*
 * Opens when ContainerManager.CheckEnd finds the Revive state; a break opens the tray named by
 * Board.NextOffer, while quitting or closing goes on to CoinActivitySettleUI, which settles the
 * game.
 */
using Zoqa.Container;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>Shown when all trays are full. A short break opens another one.</summary>
public sealed class CoinActivityReviveUI : LevelPopUI
{
    public CoinActivityReviveUI() => OpenSound = AudioDefine.lost;

    static CoinActivityControl Game => CoinActivityControl.I;

    protected override bool OpensAutomatically => true;

    protected override void Awake()
    {
        var next = CoinActivityControl.NextCoin(Game.MaxMergeValue);
        Get<Text>("NextMergeText").Value = next.ToString();
        Get<Text>("NextMergeCoinText").Value = CoinActivityControl.RewardOf(next).ToBigNumExtension();
        AdControl.I.ReportLevelFail(0, Game.MaxMergeValue);
        OfferBreak("ReviveBtn", VideoPlaces.CoinRevive, static () =>
        {
            AdControl.I.ReportLevelRevive(0, Game.MaxMergeValue);
            // OpenForBreak also runs CheckEnd again, which recomputes isOver; without that the
            // table would go on ignoring taps. A null offer opens nothing.
            if (Game.Board.NextOffer is { } tray)
                App.Make<IContainerManager>().OpenForBreak(tray);
        });
        CloseByAction(Finish, "QuitBtn", "CloseBtn", "Block");
    }

    void Finish()
    {
        CloseSelf();
        Screens.Show<CoinActivitySettleUI>();
    }
}
