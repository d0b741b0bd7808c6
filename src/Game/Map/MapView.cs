using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.Map;

/// <summary>
/// Controls the camera of the map. The player moves it by dragging, and zooms with the mouse wheel or two fingers. It slows down
/// gradually after dragging, and never shows anything beyond the edge of the map.
/// </summary>
public sealed class MapView : Component, IDragPressHandler, IBeginDragHandler, IDragHandler, IEndDragHandler, IScrollHandler
{
    /// <summary>The speed after dragging is multiplied by this factor every second.</summary>
    const float SlowDown = 0.02f;

    /// <summary>Speed in world units per second below which the camera stops.</summary>
    const float MinSpeed = 0.05f;

    /// <summary>Natural logarithm of the zoom factor for one notch of the mouse wheel.</summary>
    const float WheelStep = 0.12f;

    /// <summary>The part of the screen without buttons and counters, as shares of its size, counted from its centre.</summary>
    static readonly Rect free = Rect.FromMinMax(new(-0.34f, -0.27f), new(0.34f, 0.39f));

    readonly Dictionary<int, Vector2> fingers = [];
    Vector2 speed;
    Tween move;

    public Camera Eye { get; set; } = null!;

    /// <summary>The area of the map, which limits the view.</summary>
    [Runtime] public Rect Bounds { get; set; }

    /// <summary>The minimum and maximum of <see cref="Height"/>.</summary>
    [Runtime] public (float Near, float Far) Range { get; set; } = (6, 20);

    /// <summary>Whether the player can zoom.</summary>
    [Runtime] public bool CanZoom { get; set; } = true;

    /// <summary>The object that the camera follows; null if it follows none.</summary>
    [Runtime] public Transform? Followed { get; set; }

    /// <summary>The centre of the view, in local coordinates.</summary>
    Vector2 Place
    {
        get;
        set
        {
            var half = new Vector2(Eye.OrthographicSize * Screen.Aspect, Eye.OrthographicSize);
            var room = Vector2.Max(Bounds.Size / 2 - half, default);
            field = Vector2.Clamp(value, Bounds.Center - room, Bounds.Center + room);
            Eye.Transform.LocalPosition = new(Followed.Exists() ? field : RoundToPixels(field), Eye.Transform.LocalPosition.Z);
        }
    }

    /// <summary>Half of the height that the camera shows, in world units.</summary>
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

    /// <summary>Shows an object immediately, without following it.</summary>
    public void LookAt(Transform target)
    {
        Followed = null;
        Place = PlaceOf(target);
    }

    /// <summary>Moves and zooms to an object, then follows it.</summary>
    /// <param name="pause">Seconds to wait before the movement.</param>
    public void GoTo(Transform target, float height, float seconds, float pause = 0)
    {
        var from = Place;
        var fromHeight = Height;
        Followed = null;
        move.Kill();
        move = Tween.Value(0f, 1, seconds, progress =>
        {
            Height = float.Lerp(fromHeight, height, progress);
            Place = Vector2.Lerp(from, PlaceOf(target), progress);
        }).Eased(Ease.OutCubic).Delayed(pause).OwnedBy(this).OnComplete(() => Followed = target);
    }

    /// <summary>Moves just enough to show an object completely, without buttons or counters over it.</summary>
    /// <param name="size">The size of the object, in world units.</param>
    public void Reveal(Transform target, Vector2 size, float seconds)
    {
        if (Followed.Exists())
            Place = PlaceOf(Followed);
        var start = Place;
        var middle = PlaceOf(target);
        var screen = 2 * Eye.OrthographicSize * new Vector2(Screen.Aspect, 1);
        var half = Vector2.Min(size, free.Size * screen) / 2;
        var end = Vector2.Clamp(start, middle + half - free.Max * screen, middle - half - free.Min * screen);
        if (end == start)
            return;
        Followed = null;
        speed = default;
        move.Kill();
        move = Tween.Value(0f, 1, seconds, progress => Place = Vector2.Lerp(start, end, progress)).Eased(Ease.OutCubic).OwnedBy(this);
    }

    public void OnDragPress(PointerEvent e)
    {
        Followed = null;
        speed = default;
        move.Kill();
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
        move.Kill();
        Zoom(MathF.Exp(-e.Scroll.Y * WheelStep), e.Position);
    }

    protected override void OnDisable()
    {
        fingers.Clear();
        speed = default;
        move.Kill();
    }

    protected override void LateUpdate()
    {
        if (Followed.Exists())
            Place = PlaceOf(Followed);
        else if (fingers.Count == 0 && speed.Length() > MinSpeed)
        {
            Place += speed * Time.UnscaledDeltaTime;
            speed *= MathF.Pow(SlowDown, Time.UnscaledDeltaTime);
        }
    }

    /// <summary>Rounds a position to full screen pixels, because large pictures are drawn faster there.</summary>
    Vector2 RoundToPixels(Vector2 place) =>
        new(MathF.Round(place.X / UnitsPerPixel) * UnitsPerPixel, MathF.Round(place.Y / UnitsPerPixel) * UnitsPerPixel);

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

    /// <summary>Changes the height by a factor. The point of the map under the pointer keeps its place on the screen.</summary>
    void Zoom(float factor, Vector2 pixel)
    {
        if (!CanZoom)
            return;
        var offset = pixel - Screen.Size / 2;
        var before = UnitsPerPixel;
        Height *= factor;
        Place += offset * (before - UnitsPerPixel);
    }
}
