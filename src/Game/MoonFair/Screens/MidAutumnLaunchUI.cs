using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>The invitation to the fair. Before the fair, it announces the date.</summary>
public sealed class MidAutumnLaunchUI : FestivalInvitationUI
{
    static MidAutumnActControl Fair => MidAutumnActControl.I;

    /// <summary>The key of the text that invites the player. If they have been there before, it tells what is new.</summary>
    static string News => !Fair.IsActive || !Fair.Level.WasVisited ? "MidAutumnLaunchUI_text"
        : Fair.Level.HasNewLevel ? "MidAutumnLaunchUI_level"
        : !Fair.Level.IsOpen ? "MidAutumnLaunchUI_rest"
        : Fair.Sign.HasNews ? "MidAutumnLaunchUI_stick"
        : "MidAutumnLaunchUI_seat";

    protected override void Awake()
    {
        Fair.MarkInvited();
        Get<Text>("txt_begin").SetLang(News);
        CloseBy("btn_close", "btn_wait", "img_mask");
        Get<Button>("btn_enter").AddClick(Accept<MidAutumnActivityUI>);
        EverySecond(ShowTime);
        Listen(GlobalEventType.MidAutumnActStateChange, _ =>
        {
            if (Fair.MidAutumnActState is not (MidAutumnState.Preparing or MidAutumnState.Active))
                CloseSelf();
        });
    }

    void ShowTime()
    {
        Get<StateComponent>("statePoint").SetState(Fair.IsActive ? "Active" : "Preparing");
        Get<Text>("txt_time").SetLang(Fair.IsActive ? "MidAutumnLaunchUI_ends" : "MidAutumnLaunchUI_begins",
            ExtesionMethod.GetMinSecStr_H(Fair.TimeLeft, true));
    }
}
