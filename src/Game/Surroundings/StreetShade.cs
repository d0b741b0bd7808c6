using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Surroundings;

/// <summary>Darkens the street beside the game as much as its image darkens the game.</summary>
public sealed class StreetShade : Component
{
    static readonly List<StreetShade> shown = [];

    Image image = null!;

    /// <summary>
    /// The combined colour of all active shades. Transparent while the title is open, because the title hides them.
    /// </summary>
    public static Color Sum
    {
        get
        {
            if (WXStartUI.instance is { Open.Interactable: true })
                return Color.Clear;
            var light = 1f;
            var colour = Color.Clear;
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
        // Components of an earlier world are never disabled, so they are removed here.
        shown.RemoveAll(static shade => shade.GameObject.World != World.Current);
        shown.Add(this);
    }

    protected override void OnDisable() => shown.Remove(this);
}
