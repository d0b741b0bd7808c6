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

    /// <summary>Something is on besides the market.</summary>
    public static bool HasEvents => OpenEvents().Any();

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
        var rows = 1;
        foreach (var (entry, icon, name) in OpenEvents())
        {
            rows++;
            AddRow(entry, icon, name);
        }
        Get<RectTransform>("panel").SetSize(new(PanelWidth, Frame + rows * RowHeight));
        Get<RectTransform>("layoutGroup").SetSize(new(PanelWidth, rows * RowHeight));
    }

    static IEnumerable<(StartEntry Entry, string Icon, string Name)> OpenEvents()
    {
        if (Screens.GetUI<StartUI>() == null)
            yield break;
        foreach (var (id, icon, name) in events)
            if (StartUICtrl.I.Find(id) is { } entry && StartUICtrl.I.IsShown(entry))
                yield return (entry, icon, name);
    }

    void AddRow(StartEntry entry, string icon, string name)
    {
        var row = Get("trafficBtn").Clone(Get("layoutGroup").Transform);
        row.SetActive(true);
        var parts = new OutletObjects(row);
        parts.GetComponen<Image>("icon").SetSpriteNew(icon, "icon");
        parts.GetComponen<Text>("name").SetLang(name);
        parts.GetComponen<Text>("trafficDes")?.Value = entry.TimeLeft?.Invoke() ?? "";
        row.GetComponent<Button>().AddClick(() =>
        {
            Screens.CloseAllExclude<StartUI>();
            entry.Open();
        });
    }
}
