using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace GameFrame;

/// <summary>Opens one or two holes in the dark picture on its object. At most there a finger reaches what lies behind.</summary>
public sealed class GuideView : Component
{
    const float GlideTime = 0.8f;

    /// <summary>How much larger than its hole a frame is, on each side.</summary>
    const float EdgeWidth = 8;

    readonly HoleLook holes = new();
    Tween first, second;

    /// <summary>Frames for the holes.</summary>
    public Image? edge { get; set; }

    public Image? edge2 { get; set; }

    /// <summary>Whether a finger reaches what lies behind the holes, or there is only something to see.</summary>
    public bool LetsPointersThrough { get; set; } = true;

    /// <summary>The hole glides to a target from where it was; at first it closes in from all sides.</summary>
    /// <param name="size">As large as the target unless it says something else.</param>
    /// <param name="corner">The radius of its corners; half of its size makes it a circle.</param>
    /// <param name="shift">From the target's middle to that of the hole.</param>
    public Tween SetTarget(Transform target, Vector2? size = null, float corner = 0, Vector2 shift = default) => SetHole(Around(target, size, shift), corner);

    /// <summary>A second hole glides out of the first.</summary>
    /// <inheritdoc cref="SetTarget"/>
    public Tween AddTarget(Transform target, Vector2? size = null, float corner = 0) => AddHole(Around(target, size), corner);

    /// <inheritdoc cref="SetTarget"/>
    /// <param name="area">In the space of this view, as <see cref="AreaOf"/> tells it.</param>
    public Tween SetHole(Rect area, float corner)
    {
        HideSecond();
        var from = holes.First.Area.Width > 0 ? holes.First : new(GameObject.RectTransform.Rect);
        first.Kill();
        return first = Glide(from, new(area, corner), hole => Show(holes.First = hole, edge));
    }

    /// <inheritdoc cref="AddTarget"/>
    /// <inheritdoc cref="SetHole"/>
    public Tween AddHole(Rect area, float corner)
    {
        second.Kill();
        return second = Glide(holes.First, new(area, corner), hole => Show(holes.Second = hole, edge2));
    }

    /// <summary>Where a target is seen.</summary>
    /// <param name="part">The part of it that counts, in its own space; by default its rectangle.</param>
    public Rect AreaOf(Transform target, Rect? part = null)
    {
        var bounds = part ?? (target is RectTransform rect ? rect.Rect : default);
        var (low, high) = (Transform.ScreenToLocal(target.LocalToScreen(bounds.Min)), Transform.ScreenToLocal(target.LocalToScreen(bounds.Max)));
        return Rect.FromMinMax(Vector2.Min(low, high), Vector2.Max(low, high));
    }

    /// <summary>Everything is dark again.</summary>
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

    /// <summary>Nothing can be touched through a hole that still moves.</summary>
    Tween Glide(Hole from, Hole to, Action<Hole> show)
    {
        holes.LetsPointersThrough = false;
        return Tween.Value(0f, 1f, GlideTime, share => show(Between(from, to, share)))
            .Eased(Ease.OutQuart).Unscaled().OwnedBy(this).OnComplete(() => holes.LetsPointersThrough = LetsPointersThrough);
    }

    Rect Around(Transform target, Vector2? size, Vector2 shift = default)
    {
        var area = AreaOf(target);
        return Rect.Around(area.Center + shift, size ?? area.Size, new(0.5f));
    }

    static void Show(Hole hole, Image? frame)
    {
        if (frame == null)
            return;
        frame.GameObject.SetActive(true);
        frame.RectTransform.SetSize(hole.Area.Size + new Vector2(2 * EdgeWidth));
        frame.RectTransform.LocalPosition = new(hole.Area.Center, 0);
    }

    static Hole Between(Hole from, Hole to, float share) => new(
        Rect.FromMinMax(Vector2.Lerp(from.Area.Min, to.Area.Min, share), Vector2.Lerp(from.Area.Max, to.Area.Max, share)),
        float.Lerp(from.Corner, to.Corner, share));
}
