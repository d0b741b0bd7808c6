using Zoqa.Engine;

namespace Zoqa.Surroundings;

/// <summary>The looks of the street beside the game. Each is a state in its templates.</summary>
public enum StreetMood { Day, Evening, Moon, Winter, WinterDay }

/// <summary>
/// Sets the look of the street beside the game while its object is active. If several are active, the newest one counts.
/// </summary>
public sealed class StreetLook : Component
{
    /// <summary>The colour beside the shop, which is also the default.</summary>
    static readonly Color rose = Color.Parse("#FF7BA3");

    static readonly List<StreetLook> shown = [];

    /// <summary>
    /// The current look. While the title is open, it is the title's look, because the title hides everything else.
    /// </summary>
    public static (StreetMood Mood, Color Colour) Current
    {
        get
        {
            if (WXStartUI.instance is { Mood: { } mood })
                return (mood, rose);
            return shown is [.., var last] ? (last.Mood, last.Colour) : (StreetMood.Day, rose);
        }
    }

    public StreetMood Mood { get; set; }

    /// <summary>Colour of the houses.</summary>
    public Color Colour { get; set; } = rose;

    protected override void OnEnable()
    {
        // Components of an earlier world are never disabled, so they are removed here.
        shown.RemoveAll(static look => look.GameObject.World != World.Current);
        shown.Add(this);
    }

    protected override void OnDisable() => shown.Remove(this);
}
