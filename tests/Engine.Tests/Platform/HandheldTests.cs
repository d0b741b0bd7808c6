/*
 * Tests Handheld against a controller that SDL simulates, so no hardware is needed. The test
 * attaches it, lets Handheld find it through Refresh, and checks both directions: a vibration must
 * arrive in the Rumble callback, which leaves its strengths in a static field, and sensor data
 * sent to SDL must come back as Acceleration.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Zoqa.Engine.Tests;

/// <summary>Uses a virtual controller, which SDL simulates.</summary>
public sealed unsafe class HandheldTests
{
    static (ushort Low, ushort High) vibration;

    [Fact]
    public void Connected_controller_vibrates_and_reports_its_movement()
    {
        var handheld = new Handheld();
        Assert.False(handheld.CanVibrate);
        Assert.Null(handheld.Acceleration);

        var pad = Attach();
        try
        {
            handheld.Refresh();
            Assert.True(handheld.CanVibrate);
            handheld.Vibrate(0.5f, 100);
            // Half of 65535 is 32767.5, which arrives as 32767 without its fraction.
            Assert.Equal(ushort.MaxValue / 2, vibration.Low);

            var pull = new Vector3(0, 9.81f, 2);
            SDL_SendJoystickVirtualSensorData(SDL_GetJoystickFromID(pad), SDL_SensorType.SDL_SENSOR_ACCEL, 0, (float*)&pull, 3);
            Assert.Equal(pull, handheld.Acceleration);
            // The controller describes an accelerometer only, so there is no angular velocity.
            Assert.Null(handheld.AngularVelocity);
        }
        finally
        {
            SDL_DetachVirtualJoystick(pad);
        }
        handheld.Refresh();
        Assert.False(handheld.CanVibrate);
    }

    static SDL_JoystickID Attach()
    {
        var sense = new SDL_VirtualJoystickSensorDesc { type = SDL_SensorType.SDL_SENSOR_ACCEL, rate = 60 };
        var description = new SDL_VirtualJoystickDesc
        {
            version = (uint)Unsafe.SizeOf<SDL_VirtualJoystickDesc>(), type = (ushort)SDL_JoystickType.SDL_JOYSTICK_TYPE_GAMEPAD,
            naxes = 6, nbuttons = 15, nsensors = 1, sensors = &sense, Rumble = &Rumble,
        };
        return SDL_AttachVirtualJoystick(&description);
    }

    /// <summary>
    /// SDL calls this through a plain function pointer, so it must be static and passes its result
    /// on through the static field.
    /// </summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static SDLBool Rumble(nint owner, ushort low, ushort high)
    {
        vibration = (low, high);
        return true;
    }
}
