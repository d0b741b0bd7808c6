using System.Globalization;
using SDL;
using static SDL.SDL3;

namespace Zoqa.Engine;

/// <summary>Remembers the position and size of the window until the next start, and whether it fills the screen.</summary>
static unsafe class WindowPlace
{
    const string Place = "WindowPlace", State = "WindowState", Full = "full", Maximized = "maximized";

    public static bool FillsScreen => Prefs.Get(State) == Full;

    public static bool IsMaximized => Prefs.Get(State) == Maximized;

    /// <summary>
    /// Position and size that the window had when it was last neither maximised nor full screen; null at the first start.
    /// </summary>
    public static SDL_Rect? Last =>
        Array.ConvertAll(Prefs.Get(Place).Split(' '), Read) is [var x, var y, > 0 and var width, > 0 and var height]
            ? new() { x = x, y = y, w = width, h = height }
            : null;

    public static void Remember(SDL_Window* window)
    {
        var flags = SDL_GetWindowFlags(window);
        var state = (flags & SDL_WindowFlags.SDL_WINDOW_FULLSCREEN) != 0 ? Full
            : (flags & SDL_WindowFlags.SDL_WINDOW_MAXIMIZED) != 0 ? Maximized
            : "";
        Prefs.Set(State, state);
        int x, y, width, height;
        // A maximised or full-screen window keeps the position and size that were remembered before.
        if (state == "" && SDL_GetWindowPosition(window, &x, &y) && SDL_GetWindowSize(window, &width, &height))
            Prefs.Set(Place, string.Create(CultureInfo.InvariantCulture, $"{x} {y} {width} {height}"));
    }

    static int Read(string word) => int.TryParse(word, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number) ? number : 0;
}
