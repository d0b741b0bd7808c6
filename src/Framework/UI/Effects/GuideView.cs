using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace GameFrame;

/// <summary>Cuts one or two holes into the dark image on its object. Taps outside the holes are blocked.</summary>
public sealed class GuideView : Component
{
    const float GlideTime = 0.8f;

    /// <summary>Distance between the edge of a hole and that of its frame, in layout units.</summary>
    const float FrameMargin = 8;

    readonly HoleLook holes = new();
    Tween first, second;

    /// <summary>Image that frames the first hole; null for no frame.</summary>
    public Image? edge { get; set; }

    /// <summary>Image that frames the second hole; null for no frame.</summary>
    public Image? edge2 { get; set; }

    /// <summary>Whether taps pass through the holes. If not, the player can only see what is behind them.</summary>
    public bool LetsPointersThrough { get; set; } = true;

    /// <summary>
    /// Moves the first hole to a target. A new hole starts as large as the whole view and closes in on the target.
    /// </summary>
    /// <param name="size">Size of the hole; by default that of the target.</param>
    /// <param name="corner">Radius of the hole's corners; half of its size makes it a circle.</param>
    /// <param name="shift">Offset of the hole's centre from that of the target.</param>
    public Tween SetTarget(Transform target, Vector2? size = null, float corner = 0, Vector2 shift = default)
    {
        var covered = AreaOf(target);
        return SetHole(Rect.Around(covered.Center + shift, size ?? covered.Size, new(0.5f)), corner);
    }

    /// <inheritdoc cref="SetTarget"/>
    /// <param name="area">Rectangle in the local coordinates of this view, as returned by <see cref="AreaOf"/>.</param>
    public Tween SetHole(Rect area, float corner)
    {
        HideSecond();
        var from = holes.First.Area.Width > 0 ? holes.First : new(GameObject.RectTransform.Rect);
        first.Kill();
        return first = Glide(from, new(area, corner), hole => Show(holes.First = hole, edge));
    }

    /// <summary>Opens a second hole, which starts at the first one and moves to its own area.</summary>
    /// <inheritdoc cref="SetHole"/>
    public Tween AddHole(Rect area, float corner)
    {
        second.Kill();
        return second = Glide(holes.First, new(area, corner), hole => Show(holes.Second = hole, edge2));
    }

    /// <summary>Returns the rectangle that a target covers, in the local coordinates of this view.</summary>
    /// <param name="part">Rectangle in the local coordinates of the target; by default the whole target.</param>
    public Rect AreaOf(Transform target, Rect? part = null)
    {
        var bounds = part ?? (target is RectTransform rect ? rect.Rect : default);
        var (low, high) = (Transform.ScreenToLocal(target.LocalToScreen(bounds.Min)), Transform.ScreenToLocal(target.LocalToScreen(bounds.Max)));
        return Rect.FromMinMax(Vector2.Min(low, high), Vector2.Max(low, high));
    }

    /// <summary>Closes both holes.</summary>
    public void Close()
    {
        HideSecond();
        first.Kill();
        holes.First = default;
        edge?.GameObject.SetActive(false);
    }

    protected override void Awake() => GetComponent<Image>()!.Look = holes;

    void HideSecond()
    {
        second.Kill();
        holes.Second = default;
        edge2?.GameObject.SetActive(false);
    }

    /// <summary>Moves a hole. No taps pass through the holes until it has arrived.</summary>
    Tween Glide(Hole from, Hole to, Action<Hole> show)
    {
        holes.LetsPointersThrough = false;
        return Tween.Value(0f, 1f, GlideTime, progress => show(Between(from, to, progress)))
            .Eased(Ease.OutQuart).Unscaled().OwnedBy(this).OnComplete(() => holes.LetsPointersThrough = LetsPointersThrough);
    }

    static void Show(Hole hole, Image? frame)
    {
        if (frame == null)
            return;
        frame.GameObject.SetActive(true);
        frame.RectTransform.SetSize(hole.Area.Size + new Vector2(2 * FrameMargin));
        frame.RectTransform.LocalPosition = new(hole.Area.Center, 0);
    }

    static Hole Between(Hole from, Hole to, float progress) => new(
        Rect.FromMinMax(Vector2.Lerp(from.Area.Min, to.Area.Min, progress), Vector2.Lerp(from.Area.Max, to.Area.Max, progress)),
        float.Lerp(from.Corner, to.Corner, progress));
}
