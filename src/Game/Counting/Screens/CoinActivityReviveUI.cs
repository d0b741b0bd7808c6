using Zoqa.Container;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>All trays are full, but a short break opens one more.</summary>
public sealed class CoinActivityReviveUI : LevelPopUI
{
    public CoinActivityReviveUI() => OpenSound = AudioDefine.lost;

    static CoinActivityControl Game => CoinActivityControl.I;

    protected override bool ComesByItself => true;

    protected override void Awake()
    {
        var next = CoinActivityControl.After(Game.MaxMergeValue);
        Get<Text>("NextMergeText").Value = next.ToString();
        Get<Text>("NextMergeCoinText").Value = CoinActivityControl.RewardOf(next).ToBigNumExtension();
        AdControl.I.ReportLevelFail(0, Game.MaxMergeValue);
        Offer("ReviveBtn", VideoPlaces.CoinRevive, static () =>
        {
            AdControl.I.ReportLevelRevive(0, Game.MaxMergeValue);
            if (Game.Board.NextOffer is { } tray)
                App.Make<IContainerManager>().OpenForBreak(tray);
        });
        LeaveBy(Finish, "QuitBtn", "CloseBtn", "Block");
    }

    void Finish()
    {
        CloseSelf();
        GameFrameEntry.GetModule<UIModule>().Show<CoinActivitySettleUI>();
    }
}
