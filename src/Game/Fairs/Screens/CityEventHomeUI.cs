using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>A ticket for every fair.</summary>
public sealed class CityEventHomeUI : BaseUI
{
    const float TicketHeight = 430;

    /// <summary>Fairs of which nobody knows when they will come. Together they have the room of one.</summary>
    const int Rumours = 2;

    readonly List<CityEventLoopItem> tickets = [];

    public CityEventHomeUI() => (OpenAnim, CloseAnim) = (EUIAnim.ScaleIn, EUIAnim.ScaleOut);

    protected override void Awake()
    {
        var (list, bar) = (Get<ScrollRect>("CityEventScrollView"), Get<ScrollViewVerticalBar>("HandleBar"));
        var fairs = CityEventControl.I.Fairs;
        foreach (var fair in fairs.Concat(Enumerable.Repeat<Fair?>(null, Rumours)))
        {
            var ticket = new CityEventLoopItem(fair, Visit) { Rumour = tickets.Count - fairs.Count + 1 };
            ticket.Instantiate(Get("itemPrefab"), list.Content!);
            ticket.rectTransform.AnchoredPosition = new(0, -(Math.Min(tickets.Count, fairs.Count) + 0.5f) * TicketHeight);
            tickets.Add(ticket);
        }
        Get("itemPrefab").SetActive(false);
        list.Content!.SetSize(Axis.Vertical, (fairs.Count + 1) * TicketHeight);
        list.ValueChanged += position => bar.UpdateBar(position.Y);
        bar.ScrollEvent += position => list.NormalizedPosition = new(0, position);
        CloseBy("CloseBtn", "Block");
        ActivityControl.I.BindActivity(ShopControl.Shops, Get<Button>("ShopBtn"));
        CityEventControl.I.MarkSeen();
    }

    public override void Dispose()
    {
        tickets.ForEach(static ticket => ticket.Dispose());
        base.Dispose();
    }

    void Visit(Fair fair)
    {
        CloseSelf();
        AdControl.I.ReportActivityEnter(ActivityType.cityevent, fair.Row.EventID);
        CityEventControl.I.Visit(fair);
    }
}
