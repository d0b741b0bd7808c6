using GameFrame;
using Zoqa.Board;
using Zoqa.Engine;
using Zoqa.Items;
using Zoqa.Level;
using Zoqa.LevelUI;
using Zoqa.MainMenu;
using Zoqa.Party;

namespace Zoqa.Play.People;

/// <summary>Goes to the weekend party and fills the great cup.</summary>
public sealed class PartyGuest(Player player, string skill = "middling") : Person(player, skill)
{
    const float PatienceInSeconds = 300;

    readonly Player player = player;

    protected override int Step => Party.Standing.Level;

    static PartyLevel Party => WeekLimitChallControl.I.Level;

    static UIModule Screens => GameFrameEntry.GetModule<UIModule>();

    static bool IsThere => LevelModelChangeCtrl.I.Current == Party;

    /// <summary>Makes all drinks of a party, and prints how it went as a line of JSON. Null, or what went wrong.</summary>
    public string? PlayParty() => GoThere() ?? PlayUntil(static () => !IsThere, "the party does not end", report: true) ?? player.Live(2);

    /// <summary>Plays for some seconds, or until the party is over.</summary>
    /// <inheritdoc/>
    public override string? Play(float seconds) => GoThere() ?? Play(seconds, static () => !IsThere);

    protected override bool Act() => Listen() || Cheer() || Pour() || base.Act();

    string? GoThere()
    {
        if (IsThere)
            return null;
        if (Screens.GetUI<WeekChallStartUI>() == null)
            StartUICtrl.I.Open<WeekChallStartUI>();
        player.Live(3);
        for (var end = Time.RealNow + PatienceInSeconds; !IsThere; player.Live(1))
            if (Time.RealNow > end)
                return "nobody is let in";
            else if (!Listen() && (ItemhControl.IsShowing || !(Tap("btn_sure") || Tap("StartChall"))))
                player.TapAt(Beside);
        return player.Live(4);
    }

    /// <summary>Does what the host says.</summary>
    bool Listen() => Screens.GetUI<WeekChallForceGuideUI>() != null && (Tap("Finger") || player.TapAt(Beside) == null);

    /// <summary>Takes the stickers for a drink, and looks at all of them in the end.</summary>
    bool Cheer() => (Screens.GetUI<WeekChallOverComUI>() != null || Screens.GetUI<WeekChallGameSettleUI>() != null)
        && player.Live(1) == null && (Tap("getStrickerBtn") || player.TapAt(Beside) == null);

    bool Pour()
    {
        if (GameControl.I is not { } board || !board.CheckCanOperaCards() || !MainLevelPlayUICtrl.I.popUITool.CheckComPop())
            return false;
        var full = Enumerable.Range(0, BoxControl.FirstcommitBoxIndex).FirstOrDefault(static box => Party.CanMove(box, PartyLevel.Cup), -1);
        return full >= 0 && Tap(board, full) && Tap("objMilkCup");
    }
}
