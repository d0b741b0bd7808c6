using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Surroundings;

/// <summary>Its image darkens all of the game, and so the street beside it too.</summary>
public sealed class StreetShade : Component
{
    static readonly List<StreetShade> shown = [];

    Image image = null!;

    /// <summary>What all of them together lay over the street. What waits behind the title lays nothing there yet.</summary>
    public static Color Sum
    {
        get
        {
            if (WXStartUI.instance is { Open.Interactable: true })
                return Color.Clear;
            var (light, colour) = (1f, Color.Clear);
            foreach (var shade in shown)
            {
                light *= 1 - shade.Alpha;
                colour = shade.image.Color;
            }
            return colour.WithAlpha(1 - light);
        }
    }

    float Alpha
    {
        get
        {
            var alpha = image.Color.A;
            for (var at = Transform; at != null; at = at.Parent)
                alpha *= at.GameObject.GetComponent<CanvasGroup>()?.Alpha ?? 1;
            return alpha;
        }
    }

    protected override void Awake() => image = GetComponent<Image>()!;

    protected override void OnEnable()
    {
        // Those of a world that was left behind never go by themselves.
        shown.RemoveAll(static shade => shade.GameObject.World != World.Current);
        shown.Add(this);
    }

    protected override void OnDisable() => shown.Remove(this);
}
