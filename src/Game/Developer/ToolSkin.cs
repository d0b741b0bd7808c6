using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Developer;

/// <summary>The colours of the tools: those of the templates, or dark ones.</summary>
static class ToolSkin
{
    const string Name = "Setting_Skin";

    /// <summary>The dark colour for each background colour of the templates.</summary>
    static readonly Dictionary<Color, Color> papers = Pairs("#FFF1DC #2A2130", "#F8DDB4 #52405A", "#FFF9F0 #3A2E42", "#FBEBD3 #32273A",
        "#FFCBDD #7A3457", "#FFFFFF #1D1722");

    /// <summary>The dark colour for each text colour of the templates.</summary>
    static readonly Dictionary<Color, Color> inks = Pairs("#5B2A2E #F6E7D6", "#5B2A2E66 #F6E7D666", "#A0683F #E3B78F", "#B05B2E #FFC08A");

    /// <summary>Whether to use dark colours. Objects that exist already do not change.</summary>
    public static bool IsDark { get => ToolSettings.Is(Name); set => ToolSettings.Set(Name, value ? 1 : 0); }

    /// <summary>The colour to use for a background that is <paramref name="light"/> in the templates.</summary>
    public static Color Paper(Color light) => IsDark ? papers.GetValueOrDefault(light, light) : light;

    /// <summary>The colour to use for a text that is <paramref name="light"/> in the templates.</summary>
    public static Color Ink(Color light) => IsDark ? inks.GetValueOrDefault(light, light) : light;

    /// <summary>Changes the colours of an object that was just created from a template.</summary>
    public static void Apply(GameObject part)
    {
        foreach (var image in part.GetComponentsInChildren<Image>(includeInactive: true))
            image.Color = Paper(image.Color);
        foreach (var text in part.GetComponentsInChildren<Text>(includeInactive: true))
            text.Color = Ink(text.Color);
    }

    static Dictionary<Color, Color> Pairs(params string[] pairs) =>
        pairs.Select(static pair => pair.Split(' ')).ToDictionary(static pair => Color.Parse(pair[0]), static pair => Color.Parse(pair[1]));
}
