/*
 * Builds the list once in Awake: a ticket for each fair, then the pieces of the torn one, all made
 * from the same prefab. Scroll view and handle bar drive each other through their events. Tapping
 * a ticket leads to Visit, which closes the list and hands the fair to CityEventControl.
 */
using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>The list of fairs, with a ticket for each.</summary>
public sealed class CityEventHomeUI : BaseUI
{
    const float TicketHeight = 430;

    /// <summary>
    /// The number of pieces of the torn ticket at the end of the list. It hints at fairs that do not exist yet.
    /// </summary>
    const int Rumours = 2;

    readonly List<CityEventLoopItem> tickets = [];

    public CityEventHomeUI()
    {
        OpenAnim = EUIAnim.ScaleIn;
        CloseAnim = EUIAnim.ScaleOut;
    }

    protected override void Awake()
    {
        var list = Get<ScrollRect>("CityEventScrollView");
        var bar = Get<ScrollViewVerticalBar>("HandleBar");
        var fairs = CityEventControl.I.Fairs;
        foreach (var fair in fairs.Concat(Enumerable.Repeat<Fair?>(null, Rumours)))
        {
            // The ticket is not in the list yet, so the count is its index. With 5 fairs, their
            // tickets get -4 to 0 and the torn pieces 1 and 2.
            var ticket = new CityEventLoopItem(fair, Visit) { Rumour = tickets.Count - fairs.Count + 1 };
            ticket.Instantiate(Get("itemPrefab"), list.Content!);
            // The minimum puts all torn pieces in the same row. With 5 fairs, both lie at -5.5 *
            // 430 = -2365, within the content height of 6 * 430 = 2580.
            ticket.rectTransform.AnchoredPosition = new(0, -(Math.Min(tickets.Count, fairs.Count) + 0.5f) * TicketHeight);
            tickets.Add(ticket);
        }
        // The template is hidden only once all tickets have been made from it.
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
