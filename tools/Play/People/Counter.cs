/*
 * Plays the coin game by reading its state directly but acting on it through taps. `PlayGame`
 * calls `Play` for a whole game, then prints the statistics and collects the reward. Each turn of
 * the loop in `Play` takes the first step that applies: report a tray that shows the wrong coins,
 * answer the revive screen, follow the tutorial, make the best-scoring move, or deal. The counts
 * of moves, deals and breaks belong to the instance and add up over several calls.
 */
using System.Text.Json;
using GameFrame;
using Zoqa.Container;
using Zoqa.Counting;
using Zoqa.Engine;
using Zoqa.MainMenu;

namespace Zoqa.Play.People;

/// <summary>Plays the counting table through taps, with the pauses of a player who thinks one move ahead.</summary>
sealed class Counter(Player player)
{
    const float LongestGameInSeconds = 3600;

    /// <summary>
    /// Seeded from the player, so that the same seed gives the same sequence of pauses.
    /// </summary>
    readonly Random random = new(player.Seed);
    int moves, deals, breaks;

    static CoinActivityControl Game => CoinActivityControl.I;

    static CoinBoard Board => Game.Board;

    static bool IsOver => Screens.GetUI<CoinActivitySettleUI>() != null;

    /// <summary>Plays a game to its end, and prints statistics as a line of JSON.</summary>
    /// <param name="mostBreaks">Maximum number of short breaks to take for one more tray.</param>
    /// <returns>Null, or what went wrong.</returns>
    public string? PlayGame(int mostBreaks)
    {
        var begin = Time.RealNow;
        // `Play` returns null both when the game is over and when the time is up, so `IsOver` has
        // to tell them apart.
        if ((Play(mostBreaks, LongestGameInSeconds) ?? (IsOver ? null : "the game does not end")) is { } failure)
            return failure;
        Console.WriteLine(JsonSerializer.Serialize(new
        {
            seed = player.Seed, minutes = Math.Round((Time.RealNow - begin) / 60, 2), best = Game.MaxMergeValue,
            coins = CoinActivityControl.RewardOf(Game.MaxMergeValue), moves, deals, breaks,
        }));
        return player.Wait("ReceiveBtn", Player.TimeoutSeconds) ?? player.RunFor(1) ?? player.Tap("ReceiveBtn") ?? player.RunFor(1);
    }

    /// <summary>Plays for some seconds, or until the game is over.</summary>
    /// <inheritdoc cref="PlayGame"/>
    public string? Play(int mostBreaks, float seconds)
    {
        Screens.Show<CoinActivityPlayUI>();
        player.RunFor(1);
        for (var end = Time.RealNow + seconds; Time.RealNow < end && !IsOver; Pause())
            if (Board.OpenTrays.FirstOrDefault(IsWrong) is { } wrong)
                return $"tray {wrong} shows other coins than it holds";
            else if (Screens.GetUI<CoinActivityReviveUI>() != null)
                TakeBreakOrQuit(mostBreaks);
            else if (!DailyCoinGuideControl.I.GuideIsOver)
                FollowTutorial();
            else if (Best() is var (from, to))
                Move(from, to);
            else
                deals += player.Tap("SupplementBtn") == null ? 1 : 0;
        return null;
    }

    void TakeBreakOrQuit(int mostBreaks)
    {
        // A revive button that cannot be tapped leads to quitting, and does not use up a break.
        if (breaks < mostBreaks && player.Tap("ReviveBtn") == null)
            breaks++;
        else
            player.Tap("QuitBtn");
    }

    void FollowTutorial()
    {
        player.RunFor(1);
        switch (DailyCoinGuideControl.I.CurGuideStep)
        {
            case 0: Tap("1"); break;
            case < 4: Tap("2"); break;
            default: player.Tap("SupplementBtn"); break;
        }
    }

    void Move(string from, string to)
    {
        moves++;
        // Waits until neither tray has pending coins, but taps anyway after the timeout.
        for (var end = Time.RealNow + Player.TimeoutSeconds; Tray(from).Pending + Tray(to).Pending > 0 && Time.RealNow < end;)
            player.RunFor(0.1f);
        Tap(from);
        player.RunFor(0.3f);
        Tap(to);
    }

    void Tap(string tray) => player.Tap(Tray(tray).Top);

    void Pause() => player.RunFor(0.5f + 0.5f * random.NextSingle());

    static Zoqa.Counting.Container Tray(string id) => App.Make<IContainerManager>().GetContainerById(int.Parse(id));

    /// <summary>
    /// A tray with pending coins is not compared, as its display may still lag behind the data.
    /// Otherwise the coins must match in order too.
    /// </summary>
    static bool IsWrong(string tray) => Tray(tray) is { Pending: 0 } shown
        && !shown.Items.Select(static coin => coin.ItemId).SequenceEqual(Game.GetContainerDataById(tray));

    /// <summary>The move that joins the most coins, or uncovers a coin that can be joined.</summary>
    static (string, string)? Best() => (
        from source in Board.OpenTrays
        from target in Board.OpenTrays
        where Board.CanMove(source, target)
        let score = Score(source, target)
        where score > 0
        orderby score descending
        select ((string, string)?)(source, target)).FirstOrDefault();

    static int Score(string source, string target)
    {
        var pile = Game.GetContainerDataById(source);
        var onto = Game.GetContainerDataById(target);
        var count = Board.RunLength(source);
        // The coin that the move would uncover, or 0 if the run is the whole pile: for 4, 7, 7 the
        // run is 2 and the next coin is 4.
        var next = pile.Count > count ? pile[^(count + 1)] : 0;
        var helps = next > 0
            && Board.OpenTrays.Any(tray => tray != source && tray != target && Game.GetContainerDataById(tray) is [.., var top] && top == next);
        // A move to an empty tray counts only if the uncovered coin matches the top of a third
        // tray. With 0, `Best` drops it, and the player deals instead.
        if (onto.Count == 0)
            return helps ? 1 : 0;
        var together = count + Board.RunLength(target);
        // Completing a group outweighs the other bonuses. Moving a whole pile of 2 onto 3 equal
        // coins gives 100 + 5 + 30 - 3 = 132 if 5 coins are enough for a group, and 52 if not.
        return (together >= CoinBoard.GroupSize ? 100 : 20) + together + (next == 0 ? 30 : 0) + (helps ? 15 : 0) - onto.Count;
    }
}
