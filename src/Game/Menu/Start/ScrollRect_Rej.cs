using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace GameFrame;

/// <summary>
/// A carousel. It shows one page at a time and changes pages automatically, back and forth, unless the player is dragging.
/// </summary>
public sealed class ScrollRect_Rej : ScrollRect, IPointerEnterHandler
{
    const float FollowTime = 0.2f;

    float pageLength, idleTime, dragStart;
    int page = 1, direction = 1;
    bool isDragging;

    /// <summary>Fraction of the scroll range by which the player must drag to change the page.</summary>
    public float autoGotoSensivity { get; set; } = 0.08f;

    /// <summary>The page that stays visible; null to change pages automatically.</summary>
    [Runtime]
    public RectTransform? KeptPage
    {
        get;
        set
        {
            field = value;
            if (value != null)
                ShowPage(1 + Content!.ActiveChildren().Index().First(page => page.Item == value).Index, 0);
        }
    }

    int PageCount => Content!.ActiveChildren().Count();

    /// <summary>Sets the width of the pages and the gap between them. Also call this when pages were added or removed.</summary>
    public void SetData(float perPageW, float pageGapW)
    {
        pageLength = perPageW + pageGapW;
        ShowPage(Math.Clamp(page, 1, Math.Max(1, PageCount)), 0);
    }

    /// <summary>Scrolls to a page. The first is 1. Numbers without a page are ignored.</summary>
    public void ShowPage(int page, float seconds)
    {
        if (page < 1 || page > Math.Max(1, PageCount))
            return;
        this.page = page;
        idleTime = 0;
        MoveTo(Content!.AnchoredPosition with { X = pageLength * (1 - page) }, seconds);
    }

    // Otherwise, the page could change just before the player clicks it.
    public void OnPointerEnter(PointerEvent e) => idleTime = 0;

    public override void OnBeginDrag(PointerEvent e)
    {
        base.OnBeginDrag(e);
        isDragging = true;
        dragStart = NormalizedPosition.X;
    }

    public override void OnEndDrag(PointerEvent e)
    {
        base.OnEndDrag(e);
        isDragging = false;
        var distance = NormalizedPosition.X - dragStart;
        var next = MathF.Abs(distance) > autoGotoSensivity ? page + MathF.Sign(distance) : page;
        ShowPage(Math.Clamp(next, 1, Math.Max(1, PageCount)), FollowTime);
    }

    protected override void Update()
    {
        if (isDragging || KeptPage != null || pageLength == 0 || (idleTime += Time.UnscaledDeltaTime) < Settings.startUIBtnGroupMoveGapT / 1000f)
            return;
        idleTime = 0;
        if (page + direction < 1 || page + direction > PageCount)
            direction = -direction;
        ShowPage(page + direction, Settings.startUIBtnGroupMoveT / 1000f);
    }
}
