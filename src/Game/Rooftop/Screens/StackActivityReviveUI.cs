using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>Nothing fits any more, but a short break lets the can eat the rarest cards.</summary>
public sealed class StackActivityReviveUI : LevelPopUI
{
    public StackActivityReviveUI() => OpenSound = AudioDefine.lost;

    static StackActivityControl Game => StackActivityControl.I;

    static UIModule Screens => GameFrameEntry.GetModule<UIModule>();

    protected override bool ComesByItself => true;

    protected override void Awake()
    {
        AdControl.I.ReportLevelFail();
        Get<Text>("Title").SetLang(LangKeyConst.StackReviveContent, Game.Board.KindsToClear);
        Get<Text>("ReviveInfo").SetLang(LangKeyConst.StackReviveCount, Game.RevivesLeft, ConfigMgr.Instance.GetReviveLimited);
        Offer("ReviveBtn", Game.Level.Kind.Videos.Revive, static () =>
        {
            AdControl.I.ReportRevive();
            Screens.GetUI<StackActivityUI>()?.Roof?.ExecuteBoomEffect();
        });
        LeaveBy(() =>
        {
            CloseSelf();
            Screens.Show<StackActivitySettleUI>();
        }, "CloseBtn");
    }
}
