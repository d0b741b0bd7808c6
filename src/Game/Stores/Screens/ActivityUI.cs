using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>The notice board of the sweet shop. It shows the market, which is always open, and the current events.</summary>
public sealed class ActivityUI : LevelPopUI
{
    /// <summary>The activity of all stores. Here it opens the market.</summary>
    const int Market = ShopControl.Shops;

    /// <summary>Name of the row for the market.</summary>
    const string MarketRow = "testBtn";

    /// <summary>Name of the hidden row that is copied for each event.</summary>
    const string EventRow = "trafficBtn";

    const float PanelWidth = 860, EmptyHeight = 316, RowHeight = 244;

    static readonly (DynamicBtn Id, string Icon, string Name)[] events =
    [
        (DynamicBtn.ChristmasItem, "entry-christmas", "XmasEvent_Btn"),
        (DynamicBtn.MidAutumnItem, "entry-mid-autumn", "MidAutumnEntry_Btn"),
        (DynamicBtn.WeekChallItem, "entry-challenge", "StartEntry_WeekChall"),
    ];

    readonly List<(StartEntry Entry, GameObject Row, Text TimeLeft)> rows = [];

    /// <summary>Whether there are events besides the market.</summary>
    public static bool HasEvents => events.Any(static row => IsOn(Home.Find(row.Id)));

    public override void Dispose()
    {
        ActivityControl.I.RemoveBindPopUI(Market, null, typeof(TabStoreUI));
        base.Dispose();
    }

    protected override void Awake()
    {
        CloseBy("close", "dim");
        // While this screen is open, the activity opens the market instead of the sweet shop.
        ActivityControl.I.BindPopUI(Market, null, typeof(TabStoreUI));
        ActivityControl.I.BindActivity(Market, Get<Button>(MarketRow));
        Get<Button>(MarketRow).AddClick(CloseSelf);
        Get<Text>("testDes").SetLang("ActivityUI_always");
        foreach (var (id, icon, name) in events)
            if (Home.Find(id) is { } entry)
                AddRow(entry, icon, name);
        EverySecond(ShowEvents);
    }

    static bool IsOn(StartEntry? entry) => Screens.GetUI<StartUI>() != null && Home.IsShown(entry);

    /// <summary>Shows the current events. Called every second, because they can begin and end while the screen is open.</summary>
    void ShowEvents()
    {
        var shown = 1;
        foreach (var (entry, row, timeLeft) in rows)
        {
            row.SetActive(IsOn(entry));
            if (!row.ActiveSelf)
                continue;
            shown++;
            timeLeft.Value = TimeOf(entry);
        }
        Get<RectTransform>("panel").SetSize(new(PanelWidth, EmptyHeight + shown * RowHeight));
        Get<RectTransform>("layoutGroup").SetSize(new(PanelWidth, shown * RowHeight));
    }

    /// <summary>Says how long an event is open, when it begins, or which city the player must finish first.</summary>
    static string TimeOf(StartEntry entry)
    {
        var time = entry.TimeLeft?.Invoke() ?? "";
        if (time == "" && entry.IsAnnounced() && entry.Place() is { Length: > 0 } city)
            return Lang.Text("CityTip_texTip", city);
        var text = entry.TimeText();
        return time == "" || text == "" ? time : Lang.Text(text, time);
    }

    void AddRow(StartEntry entry, string icon, string name)
    {
        var row = Get(EventRow).Clone(Get("layoutGroup").Transform);
        var parts = new OutletObjects(row);
        parts.GetComponen<Image>("icon").SetSpriteNew(icon, "icon");
        parts.GetComponen<Text>("name").SetLang(name);
        rows.Add((entry, row, parts.GetComponen<Text>("trafficDes")!));
        row.GetComponent<Button>().AddClick(() =>
        {
            Screens.CloseAllExclude<StartUI>();
            entry.Open();
        });
    }
}
