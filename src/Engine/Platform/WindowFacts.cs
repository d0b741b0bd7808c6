/*
 * Collects name and value pairs that describe how a window is drawn and shown, asking SDL, Skia
 * and the window's surface anew at each call. It keeps no state, and several values become "?"
 * when SDL cannot tell them.
 */
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Zoqa.Engine;

/// <summary>Technical details about a window and its display, to find out why it is slow or looks wrong.</summary>
static unsafe class WindowFacts
{
    public static (string Name, string Value)[] Of(SDL_Window* window, WindowSurface surface)
    {
        var mode = SDL_GetCurrentDisplayMode(SDL_GetDisplayForWindow(window));
        int percent;
        // The null skips the remaining battery time. The call fills percent, which only the
        // battery texts below use.
        var power = SDL_GetPowerInfo(null, &percent);
        using var modes = SDL_GetFullscreenDisplayModes(SDL_GetDisplayForWindow(window));
        // The query is lazy and runs in string.Join below, while the modes are not yet disposed.
        // Without a list the count is 0, so the text is empty. Distinct merges modes that differ
        // only in what the text leaves out, such as the pixel format.
        var modeTexts = Enumerable.Range(0, modes?.Count ?? 0)
            .Select(i => $"{modes![i].w} x {modes[i].h}, {modes[i].refresh_rate:0.##} Hz").Distinct();
        return
        [
            ("Drawn by", surface.RendererName),
            .. surface.Facts,
            ("Drawing library", $"Skia {SkiaSharpVersion.Native}"),
            ("Window library", SDL_GetRevision() ?? "?"),
            ("Window system", SDL_GetCurrentVideoDriver() ?? "?"),
            ("Display", mode == null ? "?" : $"{mode->w} x {mode->h}, {mode->refresh_rate:0.##} Hz"),
            ("All modes of the display", string.Join("; ", modeTexts)),
            ("Scale of the display", $"{SDL_GetWindowDisplayScale(window):0.##}"),
            ("Whole screen", (SDL_GetWindowFlags(window) & SDL_WindowFlags.SDL_WINDOW_FULLSCREEN) != 0 ? "yes" : "no"),
            ("Screen saver", SDL_ScreenSaverEnabled() ? "allowed" : "kept away"),
            ("Mouse pointer", SDL_CursorVisible() ? "seen" : "hidden"),
            ("Power", power switch
            {
                SDL_PowerState.SDL_POWERSTATE_ON_BATTERY => $"battery, {percent} %",
                SDL_PowerState.SDL_POWERSTATE_CHARGING or SDL_PowerState.SDL_POWERSTATE_CHARGED => $"mains, battery {percent} %",
                SDL_PowerState.SDL_POWERSTATE_NO_BATTERY => "mains",
                _ => "?",
            }),
        ];
    }
}
