using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.Map;

/// <summary>
/// Looks around on the map: drag it, turn the wheel, or use two fingers. It glides on when it is let go, and never shows
/// what lies beyond the edge.
/// </summary>
public sealed class MapView : Component, IDragPressHandler, IBeginDragHandler, IDragHandler, IEndDragHandler, IScrollHandler
{
    /// <summary>The share of the speed that is left after a second.</summary>
    const float Glide = 0.02f;

    /// <summary>World units a second: less is rest.</summary>
    const float Rest = 0.05f;

    /// <summary>How much a notch of the wheel changes.</summary>
    const float WheelStep = 0.12f;

    readonly Dictionary<int, Vector2> fingers = [];
    Vector2 speed;
    Tween way;

    public Camera Eye { get; set; } = null!;

    /// <summary>What may be seen.</summary>
    [Runtime] public Rect Bounds { get; set; }

    /// <summary>Half of the visible height, at least and at most.</summary>
    [Runtime] public (float Near, float Far) Range { get; set; } = (6, 20);

    /// <summary>Whether the player may come nearer and go farther away.</summary>
    [Runtime] public bool CanZoom { get; set; } = true;

    /// <summary>What the eye goes with; null when the player looks around.</summary>
    [Runtime] public Transform? Followed { get; set; }

    Vector2 Place
    {
        get;
        set
        {
            var half = new Vector2(Eye.OrthographicSize * Screen.Aspect, Eye.OrthographicSize);
            var room = Vector2.Max(Bounds.Size / 2 - half, default);
            field = Vector2.Clamp(value, Bounds.Center - room, Bounds.Center + room);
            Eye.Transform.LocalPosition = new(Followed.Exists() ? field : ToPixel(field), Eye.Transform.LocalPosition.Z);
        }
    }

    /// <summary>Half of the visible height.</summary>
    public float Height
    {
        get => Eye.OrthographicSize;
        set
        {
            var widest = MathF.Min(Bounds.Height, Bounds.Width / Screen.Aspect) / 2;
            Eye.OrthographicSize = Math.Clamp(value, Range.Near, MathF.Min(Range.Far, widest));
            Place = Place;
        }
    }

    public void LookAt(Transform target)
    {
        Followed = null;
        Place = PlaceOf(target);
    }

    /// <summary>Brings the eye to something and goes on with it.</summary>
    /// <param name="pause">Before it sets out.</param>
    public void GoTo(Transform target, float height, float seconds, float pause = 0)
    {
        var (from, fromHeight) = (Place, Height);
        Followed = null;
        way.Kill();
        way = Tween.Value(0f, 1, seconds, share =>
        {
            Height = float.Lerp(fromHeight, height, share);
            Place = Vector2.Lerp(from, PlaceOf(target), share);
        }).Eased(Ease.OutCubic).Delayed(pause).OwnedBy(this).OnComplete(() => Followed = target);
    }

    /// <summary>Moves aside as far as it takes to see something as wide as this.</summary>
    public void Reveal(Transform target, float width, float seconds)
    {
        if (Followed.Exists())
            Place = PlaceOf(Followed);
        var (start, middle, room) = (Place, PlaceOf(target).X, MathF.Max(0, Eye.OrthographicSize * Screen.Aspect - width / 2));
        var end = start with { X = Math.Clamp(start.X, middle - room, middle + room) };
        if (end == start)
            return;
        (Followed, speed) = (null, default);
        way.Kill();
        way = Tween.Value(0f, 1, seconds, share => Place = Vector2.Lerp(start, end, share)).Eased(Ease.OutCubic).OwnedBy(this);
    }

    public void OnDragPress(PointerEvent e)
    {
        (Followed, speed) = (null, default);
        way.Kill();
    }

    public void OnBeginDrag(PointerEvent e) => fingers[e.Id] = e.Position;

    public void OnDrag(PointerEvent e)
    {
        if (!fingers.TryGetValue(e.Id, out var last))
            return;
        fingers[e.Id] = e.Position;
        if (fingers.Count > 1)
            Pinch(e, last);
        else
            Place -= (e.Position - last) * UnitsPerPixel;
        if (Time.UnscaledDeltaTime > 0)
            speed = Vector2.Lerp(speed, -e.Delta * UnitsPerPixel / Time.UnscaledDeltaTime, 0.5f);
    }

    public void OnEndDrag(PointerEvent e) => fingers.Remove(e.Id);

    public void OnScroll(PointerEvent e)
    {
        Followed = null;
        way.Kill();
        Zoom(MathF.Exp(-e.Scroll.Y * WheelStep), e.Position);
    }

    protected override void OnDisable()
    {
        fingers.Clear();
        speed = default;
        way.Kill();
    }

    protected override void LateUpdate()
    {
        if (Followed.Exists())
            Place = PlaceOf(Followed);
        else if (fingers.Count == 0 && speed.Length() > Rest)
        {
            Place += speed * Time.UnscaledDeltaTime;
            speed *= MathF.Pow(Glide, Time.UnscaledDeltaTime);
        }
    }

    /// <summary>Large pictures are quickly drawn where their pixels meet those of the screen.</summary>
    Vector2 ToPixel(Vector2 place) => new(MathF.Round(place.X / UnitsPerPixel) * UnitsPerPixel, MathF.Round(place.Y / UnitsPerPixel) * UnitsPerPixel);

    float UnitsPerPixel => 2 * Eye.OrthographicSize / Screen.Height;

    Vector2 PlaceOf(Transform target)
    {
        var place = Transform.LocalPoint(target.Position);
        return new(place.X, place.Y);
    }

    void Pinch(PointerEvent e, Vector2 last)
    {
        foreach (var (id, other) in fingers)
            if (id != e.Id && Vector2.Distance(e.Position, other) is > 1 and var length)
            {
                Zoom(Vector2.Distance(last, other) / length, (e.Position + other) / 2);
                return;
            }
    }

    /// <summary>What lies under the pointer stays there.</summary>
    void Zoom(float factor, Vector2 pixel)
    {
        if (!CanZoom)
            return;
        var (offset, before) = (pixel - Screen.Size / 2, UnitsPerPixel);
        Height *= factor;
        Place += offset * (before - UnitsPerPixel);
    }
}
