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

/// <summary>Comes every evening: takes what waits for him, buys something, plays a while, and quits for the night.</summary>
sealed class Regular(Player player, string skill = "middling") : Person(player, skill)
{
    const float SecondsInShop = 600, SecondsElsewhere = 480;

    /// <summary>Nobody leaves while a new city is presented.</summary>
    const float SecondsToArrive = 20;

    /// <summary>The part of his coins that he would spend on one thing; the others are for trays.</summary>
    const double Share = 0.5;

    /// <summary>What he looks for behind the buttons of the start screen.</summary>
    static readonly (DynamicBtn Entry, string Occasion, string[] Buttons)[] errands =
    [
        (DynamicBtn.SignEntryItem, "stamps", ["btn_welcome", "reveiveCoinBtn", .. Enumerable.Range(1, SignInActivityControl.CardDays).Select(static day => $"slot_0{day}")]),
        (DynamicBtn.HangUpProfitItem, "jar", ["btnGet"]),
        (DynamicBtn.OnlineItem, "presence", ["btn_get"]),
        (DynamicBtn.ArchieveItem, "badges", ["btn_all", "btn_reward", "present"]),
        (DynamicBtn.TravelFundItem, "treats", ["btn_all"]),
    ];

    readonly Player player = player;
    readonly Diary diary = new();
    readonly Dictionary<(int, bool), CityNotes> cities = [];

    static UIModule Screens => GameFrameEntry.GetModule<UIModule>();

    static ItemhControl Items => ItemhControl.I;

    /// <summary>Plays so many days. Null, or what went wrong.</summary>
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
            player.ComeBack(evening.AddDays(day));
        }
        diary.WriteSum();
        foreach (var notes in cities.Values)
            Report(notes);
        return null;
    }

    /// <summary>Plays in the shop, from city to city.</summary>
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

    /// <summary>New players find themselves in the shop, and see all the rest afterwards.</summary>
    string? PlayDay(int day) =>
        Begin("welcome") ?? (Screens.GetUI<StartUI>() == null ? null : RunErrands() ?? Buy())
        ?? Begin("board") ?? Play(SecondsInShop)
        ?? GoHome("board") ?? PlayElsewhere(day)
        ?? GoHome(diary.Occasion) ?? RunErrands();

    string? Begin(string occasion)
    {
        diary.Occasion = occasion;
        return player.Visit();
    }

    string? GoHome(string occasion)
    {
        if (Screens.GetUI<StartUI>() == null)
            StartUICtrl.I.Show(StartOpenReason.LevelBack);
        return player.Live(2) ?? Begin(occasion);
    }

    string? RunErrands()
    {
        foreach (var (id, occasion, buttons) in errands)
        {
            if (!IsOpen(id))
                continue;
            diary.Occasion = occasion;
            StartUICtrl.I.Enter(StartUICtrl.I.Find(id)!);
            player.Live(1);
            for (var before = -1; before != diary.Length;)
            {
                before = diary.Length;
                foreach (var button in buttons)
                    Take(button);
            }
            if (player.Visit() is { } failure)
                return failure;
        }
        return null;
    }

    /// <summary>Taps, and looks at what that gives.</summary>
    bool Take(string button)
    {
        if (player.Tap(button) != null)
            return false;
        for (player.Live(1); ItemhControl.IsShowing; player.Live(0.5f))
            // Who may have it twice for a break has to say that once is enough.
            if (player.Tap("btn_sure") != null)
                player.TapAt(Beside);
        return true;
    }

    /// <summary>Takes what is free, then the cheapest thing that he does not have yet, for coins and for stickers.</summary>
    string? Buy()
    {
        diary.Occasion = "sweet shop";
        StartUICtrl.I.Open<TabStore2UI>();
        player.Live(2);
        foreach (var page in ConfigMgr.Instance.settingConfig.StorePageData)
        {
            player.Tap(Screens.GetUI<TabStore2UI>()!.GetShopItemIndexByPageType(page.datas[0])!.gameObject);
            player.Live(0.5f);
            while (Take("btnFreeGet")) { }
        }
        foreach (var money in (int[])[ItemHConst.ItemId_Gold, ItemHConst.Item_Tiezhi])
            if (Wish(money) is var (page, good))
                Buy(page, good);
        return player.Visit();
    }

    void Buy(int page, Product good)
    {
        var shop = Screens.GetUI<TabStore2UI>()!;
        player.Tap(shop.GetShopItemIndexByPageType(page)!.gameObject);
        player.Live(0.5f);
        var cell = shop.GetShopItemByPID(good.Config.id, scroll: true);
        player.Live(1);
        player.Tap(cell!.gameObject);
        player.Live(0.5f);
        Take("btn_sure");
    }

    static (int Page, Product Good)? Wish(int money) => (
        from page in ConfigMgr.Instance.settingConfig.StorePageData
        from store in page.datas[1..]
        from good in ShopControl.I.GetStore(store)?.Goods ?? []
        where good is { IsUnique: true, Way.Type: ProductBuyType.ItemExchange } && good.Way.Item == money && ShopControl.I.IsUnlocked(good.Config) && ShopControl.IsOffered(good.Config)
        let price = good.PriceOf(good.Way!, 1)[0].itemCount
        where price <= Items.GetItemCount(money) * (money == ItemHConst.ItemId_Gold ? Share : 1)
        orderby price
        select ((int, Product)?)(page.datas[0], good)).FirstOrDefault();

    /// <summary>A festival comes first, then a party, and on other days he takes turns.</summary>
    string? PlayElsewhere(int day)
    {
        if (MidAutumnActControl.I is { IsOpen: true, Level.IsOpen: true })
            return Visit("moon fair") ?? player.GoToMoonFair() ?? new FestivalGuest(player, MidAutumnActControl.I.Level, "MidAutumnMilkTeaEntry").Play(SecondsElsewhere);
        if (ChristmasActControl.I is { IsUnlockAct: true, IsActive: true, Level.IsOpen: true })
            return Visit("christmas") ?? player.GoToVillage() ?? new FestivalGuest(player, ChristmasActControl.I.Level, "ChristmasMilkTeaEntry").Play(SecondsElsewhere);
        if (WeekLimitChallControl.I is { timeModule.IsInChalling: true } party && party.Best < party.LevelNum)
            return Visit("party") ?? new PartyGuest(player).Play(SecondsElsewhere);
        var fair = IsOpen(DynamicBtn.CityEventItem) ? Array.FindIndex([.. CityEventControl.I.Fairs], static fair => fair is { IsOpen: true, IsPassed: false }) : -1;
        if (fair >= 0 && day % 2 == 0)
            return Visit("fair") ?? new FairVisitor(player).Play(fair + 1, SecondsElsewhere);
        if (StackActivityControl.IsAreadyUnlock && day % 4 == 1)
            return Visit("roof") ?? new Stacker(player).PlayGame(1);
        return IsOpen(DynamicBtn.CoinActivityItem) ? Visit("counting") ?? new Counter(player).PlayGame(1) : Visit("board") ?? Play(SecondsElsewhere);
    }

    string? Visit(string occasion)
    {
        diary.Occasion = occasion;
        return null;
    }

    static bool IsOpen(DynamicBtn id) => StartUICtrl.I.IsShown(StartUICtrl.I.Find(id));
}
