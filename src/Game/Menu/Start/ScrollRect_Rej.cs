using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace GameFrame;

/// <summary>Shows one page of a row at a time, and turns the pages by itself, there and back, while nobody touches them.</summary>
public sealed class ScrollRect_Rej : ScrollRect, IPointerEnterHandler
{
    const float FollowTime = 0.2f;

    float pageLength, idleTime, dragStart;
    int page = 1, direction = 1;
    bool isDragging;

    /// <summary>The share of the whole way that a finger must go to turn a page.</summary>
    public float autoGotoSensivity { get; set; } = 0.08f;

    /// <summary>No other page is shown until this is null again.</summary>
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

    static SettingConfig Settings => ConfigMgr.Instance.settingConfig;

    int PageCount => Content!.ActiveChildren().Count();

    /// <summary>The pages have changed.</summary>
    public void SetData(float perPageW, float pageGapW)
    {
        pageLength = perPageW + pageGapW;
        ShowPage(Math.Clamp(page, 1, Math.Max(1, PageCount)), 0);
    }

    /// <summary>One beyond the ends changes nothing.</summary>
    public void ShowPage(int page, float seconds)
    {
        if (page < 1 || page > Math.Max(1, PageCount))
            return;
        (this.page, idleTime) = (page, 0);
        MoveTo(Content!.AnchoredPosition with { X = pageLength * (1 - page) }, seconds);
    }

    /// <summary>Whoever reaches for a page finds it there.</summary>
    public void OnPointerEnter(PointerEvent e) => idleTime = 0;

    public override void OnBeginDrag(PointerEvent e)
    {
        base.OnBeginDrag(e);
        (isDragging, dragStart) = (true, NormalizedPosition.X);
    }

    public override void OnEndDrag(PointerEvent e)
    {
        base.OnEndDrag(e);
        isDragging = false;
        var way = NormalizedPosition.X - dragStart;
        var next = MathF.Abs(way) > autoGotoSensivity ? page + MathF.Sign(way) : page;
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
