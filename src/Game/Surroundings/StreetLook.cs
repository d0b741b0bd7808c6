using Zoqa.Engine;

namespace Zoqa.Surroundings;

/// <summary>What the street beside the game may look like: states of its templates.</summary>
public enum StreetMood { Day, Evening, Moon, Winter, WinterDay }

/// <summary>While its object is there, the street beside the game looks like this. Of several the last that came counts.</summary>
public sealed class StreetLook : Component
{
    /// <summary>That of the shop itself.</summary>
    static readonly Color rose = Color.Parse("#FF7BA3");

    static readonly List<StreetLook> shown = [];

    /// <summary>Behind the title others may be there already, but are not seen yet.</summary>
    public static (StreetMood Mood, Color Colour) Current =>
        WXStartUI.instance is { Mood: { } mood } ? (mood, rose) : shown is [.., var last] ? (last.Mood, last.Colour) : (StreetMood.Day, rose);

    public StreetMood Mood { get; set; }

    /// <summary>Of the houses.</summary>
    public Color Colour { get; set; } = rose;

    protected override void OnEnable()
    {
        // Those of a world that was left behind never go by themselves.
        shown.RemoveAll(static look => look.GameObject.World != World.Current);
        shown.Add(this);
    }

    protected override void OnDisable() => shown.Remove(this);
}
