using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace GameFrame;

/// <summary>
/// Shows one of several pages that lie side by side. They go with the finger, and each is filled when it first comes into view.
/// A page may have pages of its own: those are turned before the next one comes.
/// </summary>
public sealed class PageSlider : Component, IDragChooser, IBeginDragHandler, IDragHandler, IEndDragHandler
{
    public const float TurnTime = 0.5f;

    /// <summary>The share of a page that a swipe need not go by itself.</summary>
    const float Help = 0.35f;

    readonly List<RectTransform> pages = [];
    readonly List<Action?> fillings = [];
    float position, grip;
    Tween motion;
    int? finger;

    /// <summary>From one page to the next.</summary>
    public float Pitch { get; set; } = 1080;

    /// <summary>The page that is open, or comes.</summary>
    [Runtime] public int Page { get; private set; }

    /// <summary>Another page comes.</summary>
    [Runtime] public Signal<int> Turned { get; set; } = new();

    /// <summary>Tells where the pages are: 0.5 is half-way from the first to the second.</summary>
    [Runtime] public Signal<float> Moved { get; set; } = new();

    /// <summary>Call <see cref="Open"/> when all pages are there.</summary>
    /// <param name="fill">Called when the page is first seen.</param>
    public void Add(RectTransform page, Action? fill = null)
    {
        pages.Add(page);
        fillings.Add(fill);
        page.GameObject.SetActive(false);
    }

    public void Open(int page)
    {
        Choose(page);
        Place(Page);
    }

    public void TurnTo(int page)
    {
        Choose(page);
        motion = Tween.To(this, static slider => slider.position, static (slider, position) => slider.Place(position), Page, TurnTime).Eased(Ease.OutCubic).Unscaled();
    }

    public bool Takes(Vector2 way) => MathF.Abs(way.X) > MathF.Abs(way.Y) && (way.X > 0 ? Page > 0 : Page < pages.Count - 1);

    public void OnBeginDrag(PointerEvent e)
    {
        motion.Kill();
        (finger, grip) = (e.Id, position);
    }

    public void OnDrag(PointerEvent e)
    {
        if (finger == e.Id)
            Place(Math.Clamp(grip - WayOf(e), 0, pages.Count - 1));
    }

    public void OnEndDrag(PointerEvent e)
    {
        if (finger != e.Id)
            return;
        finger = null;
        TurnTo((int)MathF.Round(position + Help * MathF.Sign(position - grip)));
    }

    protected override void OnDestroy() => motion.Kill();

    /// <summary>In pages.</summary>
    float WayOf(PointerEvent e) => (GameObject.RectTransform.ScreenToLocal(e.Position).X - GameObject.RectTransform.ScreenToLocal(e.PressPosition).X) / Pitch;

    void Choose(int page)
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
