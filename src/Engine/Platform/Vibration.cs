using SDL;
using static SDL.SDL3;

namespace Zoqa.Engine;

/// <summary>Shakes what the player holds: a controller, or a computer that is one.</summary>
public static unsafe class Vibration
{
    static SDL_Joystick* held;

    /// <summary>He holds something with a motor.</summary>
    public static bool IsPossible => Find() != null;

    /// <param name="strength">1 for all that the motor can.</param>
    public static void Play(float strength, int milliseconds)
    {
        var force = (ushort)(Math.Clamp(strength, 0, 1) * ushort.MaxValue);
        if (Find() is var motor && motor != null)
            SDL_RumbleJoystick(motor, force, force, (uint)milliseconds);
    }

    /// <summary>It may be plugged in at any time, and pulled out again.</summary>
    static SDL_Joystick* Find()
    {
        if (held != null && SDL_JoystickConnected(held))
            return held;
        SDL_CloseJoystick(held);
        held = null;
        if (SDL_WasInit(SDL_InitFlags.SDL_INIT_JOYSTICK) == 0 && !SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_JOYSTICK))
            return null;
        using var known = SDL_GetJoysticks();
        for (var i = 0; i < known?.Count && held == null; i++)
        {
            held = SDL_OpenJoystick(known[i]);
            if (held != null && SDL_GetBooleanProperty(SDL_GetJoystickProperties(held), SDL_PROP_JOYSTICK_CAP_RUMBLE_BOOLEAN, false))
                break;
            SDL_CloseJoystick(held);
            held = null;
        }
        return held;
    }
}
