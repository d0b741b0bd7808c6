using System.Globalization;
using Zoqa.Engine;

namespace Zoqa.Developer;

/// <summary>The settings of the developer tools, which are saved on this computer.</summary>
static class ToolSettings
{
    public static float Scale { get => Math.Clamp(Get("Setting_UIScale", 1), 0.25f, 1.5f); set => Set("Setting_UIScale", value); }

    public static float Opacity { get => Get("Setting_Opacity", 1); set => Set("Setting_Opacity", value); }

    /// <summary>Whether taps on the page go to the game behind the tools.</summary>
    public static bool ClickThrough { get => Is("Setting_ClickThrough"); set => Set("Setting_ClickThrough", value ? 1 : -1); }

    /// <summary>Whether the game receives more than one touch at a time.</summary>
    public static bool ManyFingers
    {
        get => Is("Setting_MultiTouchEnabled", otherwise: true);
        set => Set("Setting_MultiTouchEnabled", value ? 1 : -1);
    }

    /// <summary>The space above, below, left and right of the tools.</summary>
    public static float[] Margins
    {
        get => Prefs.Get("Setting_UIPadding").Split(',') is { Length: 4 } sides ? [.. sides.Select(ToMargin)] : new float[4];
        set => Prefs.Set("Setting_UIPadding", string.Join(',', value));
    }

    public static bool Is(string name, bool otherwise = false) => Get(name, otherwise ? 1 : 0) == 1;

    public static float Get(string name, float otherwise) =>
        float.TryParse(Prefs.Get(name), CultureInfo.InvariantCulture, out var value) ? value : otherwise;

    public static void Set(string name, float value) => Prefs.Set(name, value.ToString(CultureInfo.InvariantCulture));

    static float ToMargin(string text) => int.TryParse(text, out var margin) ? Math.Clamp(margin, 0, 200) : 0;
}
