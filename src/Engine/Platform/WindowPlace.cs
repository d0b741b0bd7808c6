using System.Globalization;
using SDL;
using static SDL.SDL3;

namespace Zoqa.Engine;

/// <summary>Remembers how large the player's window is, and whether it fills the screen, until the next start.</summary>
static unsafe class WindowPlace
{
    const string Size = "WindowSize", State = "WindowState", Full = "full", Maximized = "maximized";

    /// <summary>The size when it was last closed, but never more than there is room for.</summary>
    public static (int Width, int Height)? Within(SDL_Rect desktop)
    {
        var words = Prefs.Get(Size).Split(' ');
        return words.Length == 2 && Read(words[0]) is { } width && Read(words[1]) is { } height
            ? (Math.Min(width, desktop.w), Math.Min(height, desktop.h)) : null;
    }

    public static void Restore(SDL_Window* window)
    {
        var state = Prefs.Get(State);
        if (state == Full)
            SDL_SetWindowFullscreen(window, true);
        else if (state == Maximized)
            SDL_MaximizeWindow(window);
    }

    public static void Remember(SDL_Window* window)
    {
        var flags = SDL_GetWindowFlags(window);
        var state = (flags & SDL_WindowFlags.SDL_WINDOW_FULLSCREEN) != 0 ? Full : (flags & SDL_WindowFlags.SDL_WINDOW_MAXIMIZED) != 0 ? Maximized : "";
        Prefs.Set(State, state);
        int width, height;
        // The size that it had before it filled the screen stays.
        if (state == "" && SDL_GetWindowSize(window, &width, &height))
            Prefs.Set(Size, string.Create(CultureInfo.InvariantCulture, $"{width} {height}"));
    }

    static int? Read(string word) => int.TryParse(word, NumberStyles.None, CultureInfo.InvariantCulture, out var number) && number > 0 ? number : null;
}
