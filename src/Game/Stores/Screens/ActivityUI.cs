using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>The notice board in the sweet shop: the market is open every day, and whatever is on now for some days only.</summary>
public sealed class ActivityUI : LevelPopUI
{
    const int Market = 2800001;
    const float PanelWidth = 860, Frame = 316, RowHeight = 244;

    static readonly (DynamicBtn Id, string Icon, string Name)[] events =
    [
        (DynamicBtn.ChristmasItem, "entry-christmas", "XmasEvent_Btn"),
        (DynamicBtn.MidAutumnItem, "entry-mid-autumn", "MidAutumnEntry_Btn"),
        (DynamicBtn.WeekChallItem, "entry-challenge", "StartEntry_WeekChall"),
    ];

    readonly List<(StartEntry Entry, GameObject Row, Text TimeLeft)> rows = [];

    /// <summary>Something is on besides the market.</summary>
    public static bool HasEvents => events.Any(static row => IsOn(StartUICtrl.I.Find(row.Id)));

    static UIModule Screens => GameFrameEntry.GetModule<UIModule>();

    /// <summary>Everywhere else the shops are the sweet shop.</summary>
    public override void Dispose()
    {
        ActivityControl.I.RemoveBindPopUI(Market, null, typeof(TabStoreUI));
        base.Dispose();
    }

    protected override void Awake()
    {
        CloseBy("close", "dim");
        ActivityControl.I.BindPopUI(Market, null, typeof(TabStoreUI));
        ActivityControl.I.BindActivity(Market, Get<Button>("testBtn"));
        Get<Button>("testBtn").AddClick(CloseSelf);
        Get<Text>("testDes").SetLang("ActivityUI_always");
        foreach (var (id, icon, name) in events)
            if (StartUICtrl.I.Find(id) is { } entry)
                AddRow(entry, icon, name);
        EverySecond(ShowEvents);
    }

    static bool IsOn(StartEntry? entry) => Screens.GetUI<StartUI>() != null && StartUICtrl.I.IsShown(entry);

    /// <summary>They begin and end while the player looks at the board.</summary>
    void ShowEvents()
    {
        var shown = 1;
        foreach (var (entry, row, timeLeft) in rows)
        {
            row.SetActive(IsOn(entry));
            if (!row.ActiveSelf)
                continue;
            shown++;
            var (time, text) = (entry.TimeLeft?.Invoke() ?? "", entry.TimeText());
            timeLeft.Value = time == "" || text == "" ? time : Lang.Text(text, time);
        }
        Get<RectTransform>("panel").SetSize(new(PanelWidth, Frame + shown * RowHeight));
        Get<RectTransform>("layoutGroup").SetSize(new(PanelWidth, shown * RowHeight));
    }

    void AddRow(StartEntry entry, string icon, string name)
    {
        var row = Get("trafficBtn").Clone(Get("layoutGroup").Transform);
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
