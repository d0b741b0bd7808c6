using GameFrame;
using Zoqa.Board;
using Zoqa.Engine;
using Zoqa.Items;
using Zoqa.Level;
using Zoqa.LevelUI;
using Zoqa.MainMenu;
using Zoqa.Party;

namespace Zoqa.Play.People;

/// <summary>Plays the weekend party through taps.</summary>
public sealed class PartyGuest(Player player, string skill = "middling") : Person(player, skill)
{
    const float TimeoutSeconds = 300;

    readonly Player player = player;

    protected override int Step => Party.Standing.Level;

    static PartyLevel Party => WeekLimitChallControl.I.Level;

    static bool IsAtParty => LevelModelChangeCtrl.I.Current == Party;

    /// <summary>Makes all drinks of a party, and prints statistics as a line of JSON.</summary>
    /// <returns>Null, or what went wrong.</returns>
    public string? PlayParty() => GoToParty() ?? PlayUntil(static () => !IsAtParty, "the party does not end", report: true) ?? player.RunFor(2);

    /// <summary>Plays for some seconds, or until the party is over.</summary>
    /// <inheritdoc/>
    public override string? Play(float seconds) => GoToParty() ?? Play(seconds, static () => !IsAtParty);

    protected override bool Act() => FollowTutorial() || AcceptReward() || Pour() || base.Act();

    string? GoToParty()
    {
        if (IsAtParty)
            return null;
        if (Screens.GetUI<WeekChallStartUI>() == null)
            Home.Open<WeekChallStartUI>();
        player.RunFor(3);
        for (var end = Time.RealNow + TimeoutSeconds; !IsAtParty; player.RunFor(1))
            if (Time.RealNow > end)
                return "nobody is let in";
            else if (!FollowTutorial() && (ItemhControl.IsShowing || !(Tap("btn_sure") || Tap("StartChall"))))
                player.TapAt(Beside);
        return player.RunFor(4);
    }

    /// <summary>Follows the tutorial of the party.</summary>
    bool FollowTutorial() => Screens.GetUI<WeekChallForceGuideUI>() != null && (Tap("Finger") || player.TapAt(Beside) == null);

    /// <summary>Accepts the stickers for a drink, and closes the summary at the end.</summary>
    bool AcceptReward() => (Screens.GetUI<WeekChallOverComUI>() != null || Screens.GetUI<WeekChallGameSettleUI>() != null)
        && player.RunFor(1) == null && (Tap("getStrickerBtn") || player.TapAt(Beside) == null);

    /// <summary>Pours a complete group of cards into the large cup.</summary>
    bool Pour()
    {
        if (GameControl.I is not { } board || !board.CheckCanOperaCards() || !MainLevelPlayUICtrl.I.popUITool.CheckComPop())
            return false;
        var full = Enumerable.Range(0, BoxControl.FirstcommitBoxIndex).FirstOrDefault(static box => Party.CanMove(box, PartyLevel.Cup), -1);
        return full >= 0 && Tap(board, full) && Tap("objMilkCup");
    }
}
