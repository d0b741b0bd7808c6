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

/// <summary>Taps whatever can be tapped, lets time pass, quits and comes back in the middle of anything, and notices what goes wrong.</summary>
public sealed class Wanderer(Player player)
{
    /// <summary>Nothing may keep him from the start screen for longer.</summary>
    const float PatienceInSeconds = 300;

    /// <summary>So long he plays with a plan.</summary>
    const float SecondsAtOnce = 15;

    const int PointsToLookAt = 120, DeedsToRemember = 25;

    static readonly int[] money = [ItemHConst.ItemId_Gold, ItemHConst.Item_Tiezhi, ItemHConst.Item_MoonCake, ItemHConst.Item_Gingerbread];

    /// <summary>What the Moon Fair gives as soon as it is due, also while the game begins.</summary>
    static readonly int[] gifts = [ItemHConst.Item_MoonCake, ItemHConst.Item_LanternCoin];

    /// <summary>At the title, where he was asked whether to leave.</summary>
    const string Stay = "troubleOlder";

    static readonly string[] waysHome = ["backToMain", "BackHomeBtn"];

    readonly Random random = new(player.Seed);
    readonly Dictionary<string, int> tapped = [];
    readonly HashSet<string> seen = [];
    readonly Queue<string> deeds = [];
    readonly List<(int Item, long Count)> paid = [], got = [];
    readonly int errorsBefore = Log.ErrorCount;

    static UIModule Screens => GameFrameEntry.GetModule<UIModule>();

    static CharacterInfoControl Self => CharacterInfoControl.I;

    static LevelModel[] Elsewhere =>
        [MidAutumnActControl.I.Level, ChristmasActControl.I.Level, WeekLimitChallControl.I.Level, .. CityEventControl.I.Fairs.Select(static fair => fair.Level)];

    /// <summary>The way into the next city is free.</summary>
    static bool IsHome => WXStartUI.instance == null && StartUICtrl.I.CheckComPop && Player.IsInReach("StartGameBtn");

    /// <summary>Null, or what went wrong after which deeds.</summary>
    public string? Wander(float seconds)
    {
        player.WatchSaves();
        var failure = player.Enter();
        Listen();
        for (var end = Time.RealNow + seconds; failure == null && Time.RealNow < end;)
            failure = Act() ?? Check();
        failure ??= GoHome() ?? Work() ?? Check();
        Console.WriteLine($"seed {player.Seed}: {tapped.Values.Sum()} taps of {tapped.Count} kinds on {seen.Count} screens: {string.Join(" ", seen.Order())}");
        if (failure == null)
            return null;
        var picture = Path.Combine(Path.GetTempPath(), $"wander-{player.Seed}.png");
        player.Shoot(picture);
        return $"{failure}, see {picture}\n  {string.Join("\n  ", deeds)}";
    }

    string? Act() => random.Next(100) switch
    {
        < 75 => TapSomething(),
        < 80 => Do("escape", () => player.Press(Key.Escape)),
        < 84 => Do("drag", () => player.Drag(AnyPoint(), AnyPoint(), random.NextSingle())),
        < 87 => Do("wait", () => player.Live(4 * random.NextSingle())),
        < 90 => Do("play", Play),
        < 92 => Do("language", SwitchLanguage),
        < 94 => Do("sleep", Sleep),
        < 96 when ITutorial.Current.GuideIsOver && WXStartUI.instance == null => Do("gift", () => player.Command("AddCoins", "300") ?? player.Command("AddStickers", "50")),
        < 98 => Do("quit", ComeBack),
        _ => Do("home", () => GoHome() ?? player.Live(1) ?? (Screens.GetUI<StartUI>() == null ? null : player.Expect("coinText", Self.SeenCoins.ToBigNumExtension()))),
    };

    string? Do(string deed, Func<string?> act)
    {
        seen.UnionWith(Screens.UIList.Keys);
        if (deeds.Count == DeedsToRemember)
            deeds.Dequeue();
        deeds.Enqueue($"{Time.RealNow:0.0} {TimeUtil.LocalNow:ddd d MMM HH:mm:ss} {string.Join('/', Screens.UIList.Keys)}: {deed}");
        return act();
    }

    /// <summary>What he has rarely tapped lures him most. Sometimes he is too hasty, and taps twice.</summary>
    string? TapSomething()
    {
        var offers = Enumerable.Range(0, PointsToLookAt).Select(_ => AnyPoint()).GroupBy(Player.TakerAt).Where(static offer => offer.Key != null).ToList();
        if (offers.MinBy(offer => (1 + tapped.GetValueOrDefault(NameOf(offer.Key!))) * random.NextSingle()) is not { Key: { } taker } offer)
            return player.Live(0.5f);
        var (name, point) = (NameOf(taker), offer.First());
        tapped[name] = tapped.GetValueOrDefault(name) + 1;
        return Do($"tap {name} at {point.X:0} {point.Y:0}", () =>
        {
            paid.Clear();
            got.Clear();
            var (words, around) = (Words(), WordsAround(point));
            if (random.Next(6) == 0)
                player.TapBoth(point, offers[random.Next(offers.Count)].First());
            else
                player.TapAt(point);
            if (random.Next(3) == 0)
            {
                var once = got.ToList();
                got.Clear();
                // In a list the next one may have moved up, and gives as much.
                var isSame = WordsAround(point) == around;
                player.TapAt(point);
                if (isSame && once.Count > 0 && got.SequenceEqual(once))
                    return $"{string.Join(' ', got)} was given twice";
            }
            player.Live(random.Next(3) == 0 ? 0 : 0.8f * random.NextSingle());
            return paid.FindIndex(price => !words.Contains(price.Count.ToBigNumExtension()) && !words.Contains(price.Count.ToString())) is >= 0 and var hidden ? $"{paid[hidden]} was paid, but written nowhere" : null;
        });
    }

    /// <summary>For a while he knows what he is doing.</summary>
    string? Play()
    {
        if (Screens.GetUI<CoinActivityPlayUI>() != null)
            return new Counter(player).Play(1, SecondsAtOnce);
        if (Screens.GetUI<StackActivityUI>() != null)
            return new Stacker(player).Play(1, SecondsAtOnce);
        return LevelModelChangeCtrl.I.Current is PartyLevel ? new PartyGuest(player, "hints").Play(SecondsAtOnce) : new Person(player, "hints", isHasty: true).Play(SecondsAtOnce);
    }

    /// <summary>Whatever he has done, his own shop goes on.</summary>
    string? Work()
    {
        static string Board() => $"{Self.ChaLevel}: {string.Join('|', LevelControl.I.Main.Boxes.Select(static box => string.Join(',', box.CardIDs)))}";

        for (var end = Time.RealNow + PatienceInSeconds; !MainLevelPlayUICtrl.I.IsOpen; player.Live(3))
            if (Time.RealNow > end)
                return "the shop cannot be opened";
            else if (player.Visit() == null && player.Tap("StartGameBtn") == null && player.Live(1) == null)
                player.Tap("goOn");
        var before = Board();
        return new Person(player, "hints", isHasty: true).Play(60) ?? (Board() == before ? "no card moves in the shop" : null);
    }

    static string? SwitchLanguage()
    {
        GameFrameEntry.GetModule<LangModule>().ChooseNext();
        return null;
    }

    /// <summary>Some hours, until just before midnight, or some days.</summary>
    string? Sleep() => player.Sleep(random.Next(3) switch
    {
        0 => random.NextSingle() / 2,
        1 => (TimeUtil.LocalNow.Date.AddDays(1) - TimeUtil.LocalNow).TotalDays - 0.0001,
        _ => random.Next(1, 9),
    }) ?? player.Live(2);

    /// <summary>Everything is as he left it. Only who was still at his first steps begins the journey anew, and all begins anew for who had his data deleted.</summary>
    string? ComeBack()
    {
        // A new day may turn what a festival leaves into something else.
        if (TimeUtil.LocalNow.TimeOfDay.TotalSeconds < 2)
            player.Live(2);
        // The village hands out what is left when the last board has been left.
        if (LevelModelChangeCtrl.I.Current is ChristmasLevel && !ChristmasActControl.I.IsActive && GoHome() is { } astray)
            return astray;
        var (isNew, isForgotten) = (!ITutorial.Current.GuideIsOver, DataManagerPool.SaveDisabled);
        var (before, given) = (Possessions(isNew), Array.ConvertAll(gifts, ItemhControl.I.GetItemCount));
        player.ComeBack(TimeUtil.LocalNow);
        if (player.Wait("open", PatienceInSeconds) is { } failure)
            return failure;
        Listen();
        if (isForgotten)
            return null;
        if (Possessions(isNew) is var after && before != after)
            return $"he left with\n{before}\nand came back with\n{after}";
        return gifts.Zip(given).All(static gift => ItemhControl.I.GetItemCount(gift.First) >= gift.Second) ? null : "some of what the Moon Fair gave him is gone";
    }

    string? GoHome()
    {
        for (var end = Time.RealNow + PatienceInSeconds; !IsHome; player.Live(0.7f))
            if (Time.RealNow > end)
                return "there is no way home";
            else if (Player.IsInReach(Stay))
                player.Tap(Stay);
            else if (WXStartUI.instance != null)
                player.Enter();
            else if (Array.Find(waysHome, Player.IsInReach) is { } way)
                player.Tap(way);
            else if ((random.Next(3) switch { 0 => player.Press(Key.Escape), 1 when ITutorial.Current.LeadsPlayer || Screens.GetUI<NewFailRemindUI>() != null => Play(), _ => TapSomething() }) is { } failure)
                return failure;
        return null;
    }

    string? Check()
    {
        if (Platform.QuitRequested)
        {
            Platform.QuitRequested = false;
            if (Do("quit by himself", ComeBack) is { } failure)
                return failure;
        }
        return Log.ErrorCount > errorsBefore ? "an error was logged" : null;
    }

    /// <summary>A game that has begun anew tells nobody yet.</summary>
    void Listen() => MsgDispatcher.AddEventListener(GlobalEventType.Item_ItemChange, args =>
    {
        if (args is [int item, long and < 0 and var count] && money.Contains(item))
            paid.Add((item, -count));
        if (args is [int thing, long and > 0 and var gain])
            got.Add((thing, gain));
    });

    /// <summary>Many buttons are called alike, but not what they stand on.</summary>
    static string NameOf(GameObject taker) => $"{taker.Transform.Parent?.GameObject.Name}/{taker.Name}";

    Vector2 AnyPoint() => new(random.Next(1080), random.Next(1920));

    static string Words() => string.Join('\n', World.Current.Roots.Select(WordsIn));

    static string WordsAround(Vector2 point) => Player.TakerAt(point)?.Transform.Parent is { } around ? WordsIn(around.GameObject) : "";

    static string WordsIn(GameObject thing) => string.Join('\n', thing.GetComponentsInChildren<Text>().Select(static text => text.Value)
        .Concat(thing.GetComponentsInChildren<TextRenderer>().Select(static text => text.Value)));

    static string Possessions(bool isNew) => $"""
        stock: {string.Join(", ", DataManagerPool.Instance.GetModel<ItemManager>()!.data.itemUserDatas.Where(static item => !gifts.Contains(item.itemId)).Select(static item => $"{item.itemId} x {item.itemCount}").Order())}
        journey: {(isNew ? default : (Self.ChaLevel, Self.ChaGrade, Self.ChaEx))}
        elsewhere: {string.Join(", ", Elsewhere.Select(static level => level.Standing))}
        """;
}
