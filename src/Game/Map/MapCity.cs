using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.Motion;
using Zoqa.Engine.Typography;
using Zoqa.Engine.UI;

namespace Zoqa.Map;

/// <summary>Whether the player has passed a city, is in it, or has not reached it yet.</summary>
public enum MapCityState { Passed, Current, Next, Locked }

/// <summary>A city on the map, with its picture, its name and its stop on the route. The player can tap the stop.</summary>
public sealed class MapCity : Component, IPointerClickHandler
{
    const float ShowTime = 0.5f, HideTime = 0.15f, PressTime = 0.1f, PressedScale = 0.7f;

    ModelOutlet parts = null!;
    GameObject point = null!, name = null!;
    Transform picture = null!;
    SpriteRenderer plate = null!;
    Tween press, fade;
    bool isNameCovered;

    /// <summary>Raised when the player taps the stop.</summary>
    [Runtime] public Signal<MapCity> Tapped { get; set; } = new();

    /// <summary>The number of the city on the route, starting at 1.</summary>
    [Runtime] public int Level { get; set; }

    [Runtime] public MapCityState State { get; private set; }

    public Transform Point => point.Transform;

    protected override void Awake()
    {
        parts = GameObject.GetOrAddComponent<ModelOutlet>();
        point = parts.GetNode("point")!.GameObject;
        name = parts.GetNode("name")!.GameObject;
        picture = parts.GetNode("picture")!;
        plate = parts.GetComponent<SpriteRenderer>("plate")!;
    }

    /// <param name="grade">The grade that opens the city.</param>
    public void Show(MapCityState state, int grade)
    {
        State = state;
        var stop = point.GetComponent<StateComponent>()!;
        stop.SetState(state.ToString().ToLowerInvariant());
        if (state == MapCityState.Passed)
            point.GetComponent<SpriteRenderer>()!.Sprite = BundleStore.Content.Sprite("StartUI/map_level");
        parts.GetComponent<TextRenderer>("gradeText")!.Value = $"{grade}";
    }

    /// <summary>Shows the city, or hides it because clouds cover its area.</summary>
    public void SetKnown(bool known, bool animated)
    {
        var appears = animated && known && !point.ActiveSelf;
        point.SetActive(known);
        name.SetActive(known);
        picture.GameObject.SetActive(known);
        if (!appears)
            return;
        name.FadeTreeTo(0, 0);
        FadeName(ShowTime);
        picture.LocalScale = new(0);
        picture.ScaleTo(1, ShowTime).Eased(Ease.OutBack);
    }

    /// <summary>Hides the name of the city while something covers part of it, and shows it again afterwards.</summary>
    /// <param name="isCovered">Returns whether something covers a rectangle, given in screen pixels.</param>
    public void CheckName(Camera camera, Predicate<Rect> isCovered)
    {
        if (!name.ActiveSelf)
            return;
        var place = plate.Transform;
        var area = plate.Bounds;
        var min = camera.WorldToScreen(place.TransformPoint(new(area.Min, 0)));
        var max = camera.WorldToScreen(place.TransformPoint(new(area.Max, 0)));
        var covered = isCovered(Rect.FromMinMax(min, max));
        if (covered == isNameCovered)
            return;
        isNameCovered = covered;
        FadeName(HideTime);
    }

    void FadeName(float seconds)
    {
        fade.Kill();
        fade = name.FadeTreeTo(isNameCovered ? 0 : 1, seconds);
    }

    public void OnPointerClick(PointerEvent e)
    {
        press.Kill(complete: true);
        press = Point.ScaleTo(PressedScale, PressTime).Looped(2, yoyo: true);
        Tapped.Raise(this);
    }
}
