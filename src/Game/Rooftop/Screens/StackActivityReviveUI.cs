using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>The pop-up for a stuck board. For a short break, the bin takes the rarest ingredients.</summary>
public sealed class StackActivityReviveUI : LevelPopUI
{
    public StackActivityReviveUI() => OpenSound = AudioDefine.lost;

    static StackActivityControl Game => StackActivityControl.I;

    protected override bool OpensAutomatically => true;

    protected override void Awake()
    {
        AdControl.I.ReportLevelFail();
        Get<Text>("Title").SetLang(LangKeyConst.StackReviveContent, Game.Board.KindsToClear);
        Get<Text>("ReviveInfo").SetLang(LangKeyConst.StackReviveCount, Game.RevivesLeft, Tables.GetReviveLimited);
        OfferBreak("ReviveBtn", Game.Level.Kind.Videos.Revive, static () =>
        {
            AdControl.I.ReportRevive();
            Screens.GetUI<StackActivityUI>()?.Roof?.ExecuteBoomEffect();
        });
        // A player who owns a prop that helps goes back to the board, where they can use it.
        var canGoOn = Game.HasUsefulProp;
        Get<Text>("CloseText").SetLang(canGoOn ? "StackActivityReviveUI_back" : "StackActivityReviveUI_quit");
        CloseByAction(() =>
        {
            CloseSelf();
            if (canGoOn)
            {
                AdControl.I.ReportRevive();
                MainLevelPlayUICtrl.I.ShowTip("StackActivityUI_PropHelps");
            }
            else
                Screens.Show<StackActivitySettleUI>();
        }, "CloseBtn");
    }
}
