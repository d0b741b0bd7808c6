using GameFrame;
using Zoqa.Christmas;
using Zoqa.Common;
using Zoqa.Config;
using Zoqa.Daily;
using Zoqa.Engine;
using Zoqa.Fairs;
using Zoqa.Items;
using Zoqa.MainMenu;
using Zoqa.MoonFair;
using Zoqa.Party;
using Zoqa.Rooftop;
using Zoqa.Stores;

namespace Zoqa.Play.People;

/// <summary>
/// A player who comes every evening, takes all gifts, buys something, plays for a while, and quits the game for the night.
/// </summary>
sealed class Regular(Player player, string skill = "middling") : Person(player, skill)
{
    const float SecondsInShop = 600, SecondsElsewhere = 480;

    /// <summary>Number of seconds to stay after arriving in a new city, because the game presents it.</summary>
    const float SecondsToArrive = 20;

    /// <summary>Share of their coins that the player would spend on one item, from 0 to 1. The rest is saved for trays.</summary>
    const double MaxPriceShare = 0.5;

    /// <summary>Screens behind the buttons of the start screen, with the names of what to tap there.</summary>
    static readonly (DynamicBtn Entry, string Occasion, string[] Buttons)[] errands =
    [
        (DynamicBtn.SignEntryItem, "stamps",
            ["btn_welcome", "reveiveCoinBtn", .. Enumerable.Range(1, SignInActivityControl.CardDays).Select(static day => $"slot_0{day}")]),
        (DynamicBtn.HangUpProfitItem, "jar", ["btnGet"]),
        (DynamicBtn.OnlineItem, "presence", ["btn_get"]),
        (DynamicBtn.ArchieveItem, "badges", ["btn_all", "btn_reward", "present"]),
        (DynamicBtn.TravelFundItem, "treats", ["btn_all"]),
    ];

    readonly Player player = player;
    readonly Diary diary = new();
    readonly Dictionary<(int, bool), CityNotes> cities = [];

    static ItemhControl Items => ItemhControl.I;

    /// <summary>Plays for a number of days, and prints a table of them.</summary>
    /// <returns>Null, or what went wrong.</returns>
    public string? PlayDays(int days)
    {
        var evening = TimeUtil.LocalNow;
        Diary.WriteHead();
        for (var day = 1; day <= days; day++)
        {
            diary.Open();
            if (PlayDay(day) is { } failure)
                return $"day {day}, {diary.Occasion}: {failure}";
            diary.WriteDay();
            player.RestartAt(evening.AddDays(day));
        }
        diary.WriteSum();
        foreach (var notes in cities.Values)
            Report(notes);
        return null;
    }

    /// <summary>Plays in the shop, and continues in the next city when one is passed.</summary>
    /// <inheritdoc/>
    public override string? Play(float seconds)
    {
        for (var end = Time.RealNow + seconds; Time.RealNow < end;)
        {
            var city = City;
            if (Play((float)(end - Time.RealNow), () => City != city) is { } failure)
                return failure;
            if (City != city)
                end = Math.Max(end, Time.RealNow + SecondsToArrive);
        }
        return null;
    }

    private protected override CityNotes OpenNotes()
    {
        if (cities.TryGetValue(City, out var notes))
            notes.Resume();
        else
            cities[City] = notes = new(Step);
        return notes;
    }

    /// <summary>Plays one evening.</summary>
    string? PlayDay(int day) =>
        // Each step returns null if it succeeded, so ?? continues with the next one.
        SetOccasion("welcome") ?? player.GoToStartScreen()
        ?? VisitStartScreen()
        ?? SetOccasion("board") ?? player.GoToStartScreen() ?? Play(SecondsInShop)
        ?? GoHome("board") ?? PlayElsewhere(day)
        ?? GoHome(diary.Occasion) ?? RunErrands();

    /// <summary>Collects and buys things. New players skip this, because they begin in the shop.</summary>
    string? VisitStartScreen() => Screens.GetUI<StartUI>() == null ? null : RunErrands() ?? Buy();

    string? GoHome(string occasion)
    {
        if (Screens.GetUI<StartUI>() == null)
            Home.Show(StartOpenReason.LevelBack);
        return player.RunFor(2) ?? SetOccasion(occasion) ?? player.GoToStartScreen();
    }

    string? RunErrands()
    {
        foreach (var (id, occasion, buttons) in errands)
        {
            if (!IsOpen(id))
                continue;
            diary.Occasion = occasion;
            Home.OpenFeature(Home.Find(id)!);
            player.RunFor(1);
            // Repeats until a round brings nothing new.
            for (var before = -1; before != diary.Length;)
            {
                before = diary.Length;
                foreach (var button in buttons)
                    Take(button);
            }
            if (player.GoToStartScreen() is { } failure)
                return failure;
        }
        return null;
    }

    /// <summary>
    /// Taps a button, and closes the pop-ups with what it gives. Returns false if the button is not on the screen.
    /// </summary>
    bool Take(string button)
    {
        if (player.Tap(button) != null)
            return false;
        for (player.RunFor(1); ItemhControl.IsShowing; player.RunFor(0.5f))
            // The pop-up may offer a short break that doubles the reward. This button declines it.
            if (player.Tap("btn_sure") != null)
                player.TapAt(Beside);
        return true;
    }

    /// <summary>
    /// Takes everything that is free in the sweet shop, then buys the cheapest new item for coins, and one for stickers.
    /// </summary>
    string? Buy()
    {
        diary.Occasion = "sweet shop";
        Home.Open<TabStore2UI>();
        player.RunFor(2);
        foreach (var page in Settings.StorePageData)
        {
            player.Tap(Screens.GetUI<TabStore2UI>()!.GetShopItemIndexByPageType(page.datas[0])!.gameObject);
            player.RunFor(0.5f);
            while (Take("btnFreeGet")) { }
        }
        foreach (var money in (int[])[ItemHConst.ItemId_Gold, ItemHConst.Item_Tiezhi])
            if (FindWish(money) is (var page, var good))
                Buy(page, good);
        return player.GoToStartScreen();
    }

    void Buy(int page, Product good)
    {
        var shop = Screens.GetUI<TabStore2UI>()!;
        player.Tap(shop.GetShopItemIndexByPageType(page)!.gameObject);
        player.RunFor(0.5f);
        var cell = shop.GetShopItemByPID(good.Config.id, scroll: true);
        player.RunFor(1);
        player.Tap(cell!.gameObject);
        player.RunFor(0.5f);
        Take("btn_sure");
    }

    /// <summary>The cheapest item that the player does not own yet and would buy, with its page in the shop.</summary>
    /// <param name="money">Number of the item to pay with.</param>
    static (int Page, Product Good)? FindWish(int money) => (
        from page in Settings.StorePageData
        from store in page.datas[1..]
        from good in ShopControl.I.GetStore(store)?.Goods ?? []
        where good is { IsUnique: true, Way.Type: ProductBuyType.ItemExchange } && good.Way.Item == money
            && ShopControl.I.IsUnlocked(good.Config) && ShopControl.IsOffered(good.Config)
        let price = good.PriceOf(good.Way!, 1)[0].itemCount
        where price <= Items.GetItemCount(money) * (money == ItemHConst.ItemId_Gold ? MaxPriceShare : 1)
        orderby price
        select ((int, Product)?)(page.datas[0], good)).FirstOrDefault();

    /// <summary>
    /// Plays something other than the shop: a festival if there is one, otherwise the party, otherwise the rest in turn.
    /// </summary>
    string? PlayElsewhere(int day)
    {
        if (MidAutumnActControl.I is { IsOpen: true, Level.IsOpen: true })
            return SetOccasion("moon fair") ?? player.GoToMoonFair()
                ?? new FestivalGuest(player, MidAutumnActControl.I.Level, "MidAutumnMilkTeaEntry").Play(SecondsElsewhere);
        if (ChristmasActControl.I is { IsUnlockAct: true, IsActive: true, Level.IsOpen: true })
            return SetOccasion("christmas") ?? player.GoToVillage()
                ?? new FestivalGuest(player, ChristmasActControl.I.Level, "ChristmasMilkTeaEntry").Play(SecondsElsewhere);
        if (WeekLimitChallControl.I is { timeModule.IsInChalling: true } party && party.Best < party.LevelNum)
            return SetOccasion("party") ?? new PartyGuest(player).Play(SecondsElsewhere);
        var fair = IsOpen(DynamicBtn.CityEventItem)
            ? Array.FindIndex([.. CityEventControl.I.Fairs], static fair => fair is { IsOpen: true, IsPassed: false })
            : -1;
        if (fair >= 0 && day % 2 == 0)
            return SetOccasion("fair") ?? new FairVisitor(player).Play(fair + 1, SecondsElsewhere);
        if (StackActivityControl.IsAreadyUnlock && day % 4 == 1)
            return SetOccasion("roof") ?? new Stacker(player).PlayGame(1);
        return IsOpen(DynamicBtn.CoinActivityItem)
            ? SetOccasion("counting") ?? new Counter(player).PlayGame(1)
            : SetOccasion("board") ?? Play(SecondsElsewhere);
    }

    /// <summary>Sets <see cref="Diary.Occasion"/>. Returns null, so that a chain of steps can begin with it.</summary>
    string? SetOccasion(string occasion)
    {
        diary.Occasion = occasion;
        return null;
    }

    static bool IsOpen(DynamicBtn id) => Home.IsShown(Home.Find(id));
}
