using System.Numerics;
using GameFrame;
using Zoqa.Christmas;
using Zoqa.Common;
using Zoqa.Counting;
using Zoqa.Engine;
using Zoqa.Engine.Typography;
using Zoqa.Engine.UI;
using Zoqa.Fairs;
using Zoqa.Flow;
using Zoqa.Items;
using Zoqa.Level;
using Zoqa.LevelUI;
using Zoqa.MainMenu;
using Zoqa.MoonFair;
using Zoqa.Party;
using Zoqa.Rooftop;

namespace Zoqa.Play.People;

/// <summary>
/// Plays at random: taps anything, lets time pass, quits and returns at any moment. Reports whatever goes wrong.
/// </summary>
public sealed class Wanderer(Player player)
{
    /// <summary>Number of seconds within which the player must be able to return to the start screen.</summary>
    const float TimeoutSeconds = 300;

    /// <summary>Number of seconds of a phase in which the player plays well, instead of at random.</summary>
    const float SecondsOfGoodPlay = 15;

    /// <summary>Number of random points to choose the next tap from.</summary>
    const int PointsToCompare = 120;

    /// <summary>Number of recent actions to print after a failure.</summary>
    const int ActionsToReport = 25;

    static readonly int[] money = [ItemHConst.ItemId_Gold, ItemHConst.Item_Tiezhi, ItemHConst.Item_MoonCake, ItemHConst.Item_Gingerbread];

    /// <summary>Items that the Moon Fair gives automatically, even while the game starts.</summary>
    static readonly int[] gifts = [ItemHConst.Item_MoonCake, ItemHConst.Item_LanternCoin];

    /// <summary>The button of the title that declines to quit the game.</summary>
    const string Stay = "troubleOlder";

    static readonly string[] waysHome = ["backToMain", "BackHomeBtn"];

    readonly Random random = new(player.Seed);
    readonly Dictionary<string, int> tapped = [];
    readonly HashSet<string> seen = [];
    readonly Queue<string> actions = [];
    readonly List<(int Item, long Count)> paid = [], got = [];
    readonly int errorsBefore = Log.ErrorCount;

    static CharacterInfoControl Progress => CharacterInfoControl.I;

    static LevelModel[] Elsewhere =>
        [MidAutumnActControl.I.Level, ChristmasActControl.I.Level, WeekLimitChallControl.I.Level,
         .. CityEventControl.I.Fairs.Select(static fair => fair.Level)];

    /// <summary>Whether the start screen is open, and nothing covers the button that opens the shop.</summary>
    static bool IsHome => WXStartUI.instance == null && Home.CheckComPop && Player.IsClickable("StartGameBtn");

    /// <summary>Plays at random for a number of seconds, then checks that the shop still works.</summary>
    /// <returns>Null, or what went wrong, with the actions that led to it.</returns>
    public string? Wander(float seconds)
    {
        player.WatchSaves();
        var failure = player.LeaveTitle();
        RecordItems();
        for (var end = Time.RealNow + seconds; failure == null && Time.RealNow < end;)
            failure = Act() ?? Check();
        failure ??= GoHome() ?? PlayInShop() ?? Check();
        var taps = $"{tapped.Values.Sum()} taps of {tapped.Count} kinds";
        Console.WriteLine($"seed {player.Seed}: {taps} on {seen.Count} screens: {string.Join(" ", seen.Order())}");
        if (failure == null)
            return null;
        var picture = Path.Combine(Path.GetTempPath(), $"wander-{player.Seed}.png");
        player.SaveScreenshot(picture);
        return $"{failure}, see {picture}\n  {string.Join("\n  ", actions)}";
    }

    string? Act() => random.Next(100) switch
    {
        < 75 => TapSomething(),
        < 80 => Do("escape", () => player.Press(Key.Escape)),
        < 84 => Do("drag", () => player.Drag(AnyPoint(), AnyPoint(), random.NextSingle())),
        < 87 => Do("wait", () => player.RunFor(4 * random.NextSingle())),
        < 90 => Do("play", Play),
        < 92 => Do("language", SwitchLanguage),
        < 94 => Do("sleep", Sleep),
        < 96 when ITutorial.Current.GuideIsOver && WXStartUI.instance == null =>
            Do("gift", () => player.Command("AddCoins", "300") ?? player.Command("AddStickers", "50")),
        < 98 => Do("quit", RestartGame),
        _ => Do("home", () => GoHome() ?? player.RunFor(1)
            ?? (Screens.GetUI<StartUI>() == null ? null : player.Expect("coinText", Progress.ChaCoin.ToBigNumExtension()))),
    };

    string? Do(string action, Func<string?> act)
    {
        seen.UnionWith(Screens.UIList.Keys);
        if (actions.Count == ActionsToReport)
            actions.Dequeue();
        actions.Enqueue($"{Time.RealNow:0.0} {TimeUtil.LocalNow:ddd d MMM HH:mm:ss} {string.Join('/', Screens.UIList.Keys)}: {action}");
        return act();
    }

    /// <summary>
    /// Taps an object, preferably one that was rarely tapped before. Sometimes taps twice, or two objects at the same time.
    /// </summary>
    string? TapSomething()
    {
        var offers = Enumerable.Range(0, PointsToCompare).Select(_ => AnyPoint())
            .GroupBy(Player.TakerAt).Where(static offer => offer.Key != null).ToList();
        if (offers.MinBy(offer => (1 + tapped.GetValueOrDefault(NameOf(offer.Key!))) * random.NextSingle()) is not { Key: { } taker } offer)
            return player.RunFor(0.5f);
        var name = NameOf(taker);
        var point = offer.First();
        tapped[name] = tapped.GetValueOrDefault(name) + 1;
        return Do($"tap {name} at {point.X:0} {point.Y:0}", () =>
        {
            paid.Clear();
            got.Clear();
            var words = Words();
            var around = WordsAround(point);
            if (random.Next(6) == 0)
                player.TapBoth(point, offers[random.Next(offers.Count)].First());
            else
                player.TapAt(point);
            if (random.Next(3) == 0)
            {
                var once = got.ToList();
                got.Clear();
                // In a list, the next entry may have moved up to this point. It may rightly give the same items.
                var isSame = WordsAround(point) == around;
                player.TapAt(point);
                if (isSame && once.Count > 0 && got.SequenceEqual(once))
                    return $"{string.Join(' ', got)} was given twice";
            }
            player.RunFor(random.Next(3) == 0 ? 0 : 0.8f * random.NextSingle());
            var hidden = paid.FindIndex(price => !words.Contains(price.Count.ToBigNumExtension()) && !words.Contains(price.Count.ToString()));
            return hidden < 0 ? null : $"{paid[hidden]} was paid, but written nowhere";
        });
    }

    /// <summary>Plays well for a while, in whatever game is open.</summary>
    string? Play()
    {
        if (Screens.GetUI<CoinActivityPlayUI>() != null)
            return new Counter(player).Play(1, SecondsOfGoodPlay);
        if (Screens.GetUI<StackActivityUI>() != null)
            return new Stacker(player).Play(1, SecondsOfGoodPlay);
        return LevelModelChangeCtrl.I.Current is PartyLevel
            ? new PartyGuest(player, "hints").Play(SecondsOfGoodPlay)
            : new Person(player, "hints", isHasty: true).Play(SecondsOfGoodPlay);
    }

    /// <summary>Checks that the shop can be opened and played.</summary>
    string? PlayInShop()
    {
        static string Board() =>
            $"{Progress.ChaLevel}: {string.Join('|', LevelControl.I.Main.Boxes.Select(static box => string.Join(',', box.CardIDs)))}";

        for (var end = Time.RealNow + TimeoutSeconds; !MainLevelPlayUICtrl.I.IsOpen; player.RunFor(3))
            if (Time.RealNow > end)
                return "the shop cannot be opened";
            else if (player.GoToStartScreen() == null && player.Tap("StartGameBtn") == null && player.RunFor(1) == null)
                player.Tap("goOn");
        var before = Board();
        return new Person(player, "hints", isHasty: true).Play(60) ?? (Board() == before ? "no card moves in the shop" : null);
    }

    static string? SwitchLanguage()
    {
        GameFrameEntry.GetModule<LangModule>().SwitchToNextLanguage();
        return null;
    }

    /// <summary>Sets the clock forward, by some hours, to just before midnight, or by some days.</summary>
    string? Sleep() => player.Sleep(random.Next(3) switch
    {
        0 => random.NextSingle() / 2,
        1 => (TimeUtil.LocalNow.Date.AddDays(1) - TimeUtil.LocalNow).TotalDays - 0.0001,
        _ => random.Next(1, 9),
    }) ?? player.RunFor(2);

    /// <summary>
    /// Restarts the game, and checks that nothing is lost. A player who was still in the tutorial begins the journey again, and
    /// everything is new after the data was deleted.
    /// </summary>
    string? RestartGame()
    {
        // Just after midnight, the game may still have to convert leftover items of a festival, so give it time for that.
        if (TimeUtil.LocalNow.TimeOfDay.TotalSeconds < 2)
            player.RunFor(2);
        // Leftover items of Christmas are only converted when the player has left its last board.
        if (LevelModelChangeCtrl.I.Current is ChristmasLevel && !ChristmasActControl.I.IsActive && GoHome() is { } astray)
            return astray;
        var isNew = !ITutorial.Current.GuideIsOver;
        var isDeleted = DataManagerPool.SaveDisabled;
        var before = Possessions(isNew);
        var given = Array.ConvertAll(gifts, ItemhControl.I.GetItemCount);
        player.RestartAt(TimeUtil.LocalNow);
        if (player.Wait("open", TimeoutSeconds) is { } failure)
            return failure;
        RecordItems();
        if (isDeleted)
            return null;
        var after = Possessions(isNew);
        if (before != after)
            return $"before the restart:\n{before}\nafter it:\n{after}";
        return gifts.Zip(given).All(static gift => ItemhControl.I.GetItemCount(gift.First) >= gift.Second)
            ? null : "some gifts of the Moon Fair are lost";
    }

    string? GoHome()
    {
        for (var end = Time.RealNow + TimeoutSeconds; !IsHome; player.RunFor(0.7f))
            if (Time.RealNow > end)
                return "there is no way home";
            else if (Player.IsClickable(Stay))
                player.Tap(Stay);
            else if (WXStartUI.instance != null)
                player.LeaveTitle();
            else if (Array.Find(waysHome, Player.IsClickable) is { } way)
                player.Tap(way);
            else if (TryToClose() is { } failure)
                return failure;
        return null;
    }

    string? TryToClose() => random.Next(3) switch
    {
        0 => player.Press(Key.Escape),
        1 when ITutorial.Current.LeadsPlayer || Screens.GetUI<NewFailRemindUI>() != null => Play(),
        _ => TapSomething(),
    };

    string? Check()
    {
        if (Platform.QuitRequested)
        {
            Platform.QuitRequested = false;
            if (Do("quit from inside the game", RestartGame) is { } failure)
                return failure;
        }
        return Log.ErrorCount > errorsBefore ? "an error was logged" : null;
    }

    /// <summary>
    /// Listens to what the player gets and pays. Call it after each start of the game, because a restart removes all listeners.
    /// </summary>
    void RecordItems() => MsgDispatcher.AddEventListener(GlobalEventType.Item_ItemChange, args =>
    {
        // A festival's currency that comes after its store has closed becomes stickers immediately. That is not a price.
        if (args is [int item, long and < 0 and var count] && money.Contains(item) && !got.Contains((item, -count)))
            paid.Add((item, -count));
        if (args is [int thing, long and > 0 and var gain])
            got.Add((thing, gain));
    });

    /// <summary>The name of an object with that of its parent, because many buttons have the same name.</summary>
    static string NameOf(GameObject taker) => $"{taker.Transform.Parent?.GameObject.Name}/{taker.Name}";

    Vector2 AnyPoint() => new(random.Next(1080), random.Next(1920));

    static string Words() => string.Join('\n', World.Current.Roots.Select(WordsIn));

    static string WordsAround(Vector2 point) => Player.TakerAt(point)?.Transform.Parent is { } around ? WordsIn(around.GameObject) : "";

    static string WordsIn(GameObject thing) => string.Join('\n', thing.GetComponentsInChildren<Text>().Select(static text => text.Value)
        .Concat(thing.GetComponentsInChildren<TextRenderer>().Select(static text => text.Value)));

    static string Possessions(bool isNew)
    {
        var stock = DataManagerPool.Instance.GetModel<ItemManager>()!.data.itemUserDatas.Where(static item => !gifts.Contains(item.itemId));
        return $"""
            stock: {string.Join(", ", stock.Select(static item => $"{item.itemId} x {item.itemCount}").Order())}
            journey: {(isNew ? default : (Progress.ChaLevel, Progress.ChaGrade, Progress.ChaEx))}
            elsewhere: {string.Join(", ", Elsewhere.Select(static level => level.Standing))}
            """;
    }
}
