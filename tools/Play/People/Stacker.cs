using System.Text.Json;
using GameFrame;
using Zoqa.Config;
using Zoqa.Engine;
using Zoqa.Items;
using Zoqa.Level;
using Zoqa.MainMenu;
using Zoqa.Rooftop;

namespace Zoqa.Play.People;

/// <summary>Plays the rooftop game through taps, with the pauses of a player who thinks one move ahead.</summary>
sealed class Stacker(Player player)
{
    const float LongestGameInSeconds = 3600;

    /// <summary>Number of the column that is locked at first, and that the player opens with a tap.</summary>
    const int FreeColumn = 5;

    /// <summary>Maximum number of cards in a small deal. Many small deals in a row are tedious.</summary>
    const int SmallDeal = 3;

    readonly Random random = new(player.Seed);
    int moves, deals, smallDeals, revives;

    static StackActivityControl Game => StackActivityControl.I;

    static StackBoard Board => Game.Board;

    static StackNodeManager? Roof => Screens.GetUI<StackActivityUI>()?.Roof;

    static bool IsOver => Screens.GetUI<StackActivitySettleUI>() != null;

    /// <summary>Whether another deal could end the game.</summary>
    static bool IsAlmostFull =>
        Board.OpenColumns.All(static column => Board.CardsOf(column).Count + Tables.GetStackDealCardCount >= StackBoard.Capacity);

    /// <summary>Name of the button of a prop that the player owns and that can help, or null.</summary>
    static string? UsefulProp => ItemhControl.I.GetItemCount(ItemHConst.Item_StackMagnet) > 0 && Board.Scattered != null ? "magnetBtn"
        : ItemhControl.I.GetItemCount(ItemHConst.Item_StackSort) > 0 && Board.Sorted != null ? "arrangeBtn" : null;

    /// <summary>Whether no column has room for new cards. Then the player also gives away long runs.</summary>
    static bool IsFull => Board.OpenColumns.All(static column => Board.CardsOf(column).Count >= StackBoard.Capacity);

    /// <summary>Plays a game to its end, and prints statistics as a line of JSON.</summary>
    /// <param name="mostBreaks">Maximum number of short breaks to take, in which the bin eats cards.</param>
    /// <returns>Null, or what went wrong.</returns>
    public string? PlayGame(int mostBreaks)
    {
        var begin = Time.RealNow;
        if ((Play(mostBreaks, LongestGameInSeconds) ?? (IsOver ? null : "the game does not end")) is { } failure)
            return failure;
        Console.WriteLine(JsonSerializer.Serialize(new
        {
            seed = player.Seed, minutes = Math.Round((Time.RealNow - begin) / 60, 2), tower = Game.StackMaxValue, best = Game.HistoryHighRecord,
            moves, deals, smallDeals, revives,
        }));
        return player.RunFor(2);
    }

    /// <summary>Plays for some seconds, or until the game is over.</summary>
    /// <inheritdoc cref="PlayGame"/>
    public string? Play(int mostBreaks, float seconds)
    {
        if (Roof == null)
            Game.Level.Enter();
        player.RunFor(2);
        for (var end = Time.RealNow + seconds; Time.RealNow < end && !IsOver; player.RunFor(0.4f + 0.4f * random.NextSingle()))
            if (FindWrongPlace() is { } wrong)
                return $"place {wrong} shows other cards than it holds";
            else
                Act(mostBreaks);
        return null;
    }

    void Act(int mostBreaks)
    {
        if (Screens.GetUI<StackGuideUI>() != null)
            FollowTutorial();
        else if (Screens.GetUI<StackActivityReviveUI>() != null)
            TakeBreakOrQuit(mostBreaks);
        else if (Screens.GetUI<StackActivityStageUI>() != null)
            player.Tap("GetRewardBtn");
        else if (Screens.UIList.Values.Any(static screen => screen is LevelPopUI or GetItemPopUI))
            player.TapAt(new(540, 1700));
        else if (Best() is var (from, to))
            Move(from, to);
        else if (!Board.IsOpen(FreeColumn))
            player.Tap(Roof!.GetStackContainerByID(FreeColumn).GameObject);
        else if (IsAlmostFull && UsefulProp is { } helper)
            player.Tap(helper);
        else if (Board.IsStuck)
            player.RunFor(1);
        else if (Game.Level.Supply.WaitCardNum == 0)
            player.RunFor(10);
        else
            Deal();
    }

    void Deal()
    {
        var waiting = Game.Level.Supply.WaitCardNum;
        if (player.Tap("lightNode") != null)
            return;
        deals++;
        if (waiting - Game.Level.Supply.WaitCardNum <= SmallDeal)
            smallDeals++;
    }

    void TakeBreakOrQuit(int mostBreaks)
    {
        if (revives < mostBreaks && player.Tap("ReviveBtn") == null)
            revives++;
        else
            player.Tap(UsefulProp == null ? "CloseBtn" : "BackBtn");
    }

    void FollowTutorial()
    {
        player.RunFor(1);
        player.Tap("GuideTrigger");
    }

    void Move(int from, int to)
    {
        moves++;
        player.Tap(Roof!.GetStackContainerByID(from).GameObject);
        player.RunFor(0.3f);
        player.Tap(to < 0 ? Roof.OrderAt(to).GameObject : Roof.GetStackContainerByID(to).GameObject);
    }

    /// <summary>The first place that shows other cards than the board has there; null if there is none.</summary>
    static int? FindWrongPlace() => Roof is not { IsAtRest: true } roof ? null : Board.OpenColumns.Concat(StackBoard.Trays)
        .Where(place => !roof.GetStackContainerByID(place).cards.Select(static card => card.funID).SequenceEqual(Board.CardsOf(place)))
        .Select(static place => (int?)place).FirstOrDefault();

    /// <summary>
    /// The best move: first a tower for its guest, then a move that makes the longest run or uncovers a useful card.
    /// </summary>
    static (int From, int To)? Best() => (
        from source in Board.OpenColumns
        where !Roof!.GetStackContainerByID(source).IsReceiving
        from target in StackBoard.Trays.Concat(Board.OpenColumns)
        where Board.CanMove(source, target) && Roof!.GetStackContainerByID(target).IsReady
        let score = Score(source, target)
        where score > 0
        orderby score descending
        select ((int, int)?)(source, target)).FirstOrDefault();

    /// <summary>
    /// Rates a move; 0 if it is useless. A tower for its guest comes first. Then come columns with equal cards, guests who
    /// collect cards, and finally empty columns.
    /// </summary>
    static int Score(int source, int target)
    {
        var run = Board.RunLength(source);
        var rest = Board.CardsOf(source).Count - run;
        if (target < 0)
        {
            if (Game.GuestAt(StackBoard.SlotOf(target))!.WantsTower)
                return 1000;
            // Long runs stay on their columns, because they can become towers.
            var isUseful = run < 8 && (rest == 0 || Board.CardsOf(target).Count > 0 || run >= 3);
            return isUseful ? 5 + run : IsFull ? 1 : 0;
        }
        if (Board.CardsOf(target).Count == 0)
            return rest > 0 ? 1 : 0;
        // Prefer long runs, the shorter one on top of the longer one, and columns that become almost empty.
        return 20 + run + 2 * Board.RunLength(target) - (Board.RunLength(target) < run ? 10 : 0) - rest;
    }
}
