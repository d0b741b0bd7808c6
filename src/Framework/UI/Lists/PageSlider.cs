using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace GameFrame;

/// <summary>
/// Shows one of several pages that are side by side. They follow the finger, and each is filled when it first becomes visible. If
/// a page contains another slider, the pages of the inner one are turned first.
/// </summary>
public sealed class PageSlider : Component, IDragFilter, IBeginDragHandler, IDragHandler, IEndDragHandler
{
    public const float TurnTime = 0.5f;

    /// <summary>
    /// Part of a page that is added to each swipe, so that the player can turn a page without swiping over half of it.
    /// </summary>
    const float SwipeBonus = 0.35f;

    readonly List<RectTransform> pages = [];

    /// <summary>Functions that fill the pages; null for pages that are filled already.</summary>
    readonly List<Action?> fillings = [];

    /// <summary>Position of the pages, as in <see cref="Moved"/>.</summary>
    float position;

    /// <summary>Their position at the start of the drag.</summary>
    float dragStart;

    Tween motion;

    /// <summary>Id of the finger that drags the pages, if any.</summary>
    int? finger;

    /// <summary>Distance between two pages, in layout units.</summary>
    public float Pitch { get; set; } = 1080;

    /// <summary>Index of the open page, or of the one that is sliding in.</summary>
    [Runtime] public int Page { get; private set; }

    /// <summary>Raised with the index of a page when it starts to slide in.</summary>
    [Runtime] public Signal<int> Turned { get; set; } = new();

    /// <summary>Raised when the pages move, with their position: 0.5 is half-way between the first and the second page.</summary>
    [Runtime] public Signal<float> Moved { get; set; } = new();

    /// <summary>Adds a page. Call <see cref="Open"/> after the last one.</summary>
    /// <param name="fill">Called when the page first becomes visible.</param>
    public void Add(RectTransform page, Action? fill = null)
    {
        pages.Add(page);
        fillings.Add(fill);
        page.GameObject.SetActive(false);
    }

    /// <summary>Shows a page without an animation.</summary>
    public void Open(int page)
    {
        SetPage(page);
        Place(Page);
    }

    /// <summary>Slides to a page.</summary>
    public void TurnTo(int page)
    {
        SetPage(page);
        motion = Tween.To(this, static slider => slider.position, static (slider, position) => slider.Place(position), Page, TurnTime)
            .Eased(Ease.OutCubic).Unscaled();
    }

    public bool CanDrag(Vector2 direction) =>
        MathF.Abs(direction.X) > MathF.Abs(direction.Y) && (direction.X > 0 ? Page > 0 : Page < pages.Count - 1);

    public void OnBeginDrag(PointerEvent e)
    {
        motion.Kill();
        finger = e.Id;
        dragStart = position;
    }

    public void OnDrag(PointerEvent e)
    {
        if (finger == e.Id)
            Place(Math.Clamp(dragStart - DragDistance(e), 0, pages.Count - 1));
    }

    public void OnEndDrag(PointerEvent e)
    {
        if (finger != e.Id)
            return;
        finger = null;
        TurnTo((int)MathF.Round(position + SwipeBonus * MathF.Sign(position - dragStart)));
    }

    protected override void OnDestroy() => motion.Kill();

    /// <summary>Distance of a drag, in pages.</summary>
    float DragDistance(PointerEvent e)
    {
        var rect = GameObject.RectTransform;
        return (rect.ScreenToLocal(e.Position).X - rect.ScreenToLocal(e.PressPosition).X) / Pitch;
    }

    void SetPage(int page)
    {
        motion.Kill();
        page = Math.Clamp(page, 0, pages.Count - 1);
        if (page == Page)
            return;
        Page = page;
        Turned.Raise(page);
    }

    void Place(float position)
    {
        this.position = position;
        for (var i = 0; i < pages.Count; i++)
        {
            var distance = i - position;
            pages[i].AnchoredPosition = pages[i].AnchoredPosition with { X = distance * Pitch };
            pages[i].GameObject.SetActive(MathF.Abs(distance) < 1);
            if (fillings[i] is not { } fill || !pages[i].GameObject.ActiveSelf)
                continue;
            fillings[i] = null;
            fill();
        }
        Moved.Raise(position);
    }
}
