/*
 * Tests Vibration with a controller simulated by SDL, which reports each shake to the Feel
 * callback. The test plays before, during and after the connection, and only the second call may
 * be felt.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Zoqa.Engine.Tests;

public unsafe class VibrationTests
{
    static (ushort Low, ushort High) felt;

    [Fact]
    public void A_controller_shakes_from_when_it_is_plugged_in_until_it_is_pulled_out()
    {
        Assert.True(SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_JOYSTICK));
        // Without a controller, this must simply do nothing.
        Vibration.Play(1, 50);
        var controller = new SDL_VirtualJoystickDesc { version = (uint)sizeof(SDL_VirtualJoystickDesc), type = (ushort)SDL_JoystickType.SDL_JOYSTICK_TYPE_GAMEPAD, naxes = 2, Rumble = &Feel };
        var plug = SDL_AttachVirtualJoystick(&controller);
        Assert.True(Vibration.IsPossible);
        Vibration.Play(0.5f, 50);
        Assert.Equal((32767, 32767), (felt.Low, felt.High));
        SDL_DetachVirtualJoystick(plug);
        SDL_UpdateJoysticks();
        // Clearing the last strengths makes any further call to Feel visible.
        felt = default;
        Vibration.Play(1, 50);
        Assert.Equal(default, felt);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static SDLBool Feel(nint data, ushort low, ushort high)
    {
        felt = (low, high);
        return true;
    }
}
