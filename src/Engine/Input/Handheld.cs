using System.Numerics;
using SDL;
using static SDL.SDL3;

namespace Zoqa.Engine;

/// <summary>
/// What a machine feels and does in the player's hands, or a controller beside it: its motors and its sense of motion. Most
/// machines have neither, and looking for them takes a moment: it is done when somebody asks.
/// </summary>
public sealed unsafe class Handheld
{
    const int Axes = 3;

    nint[] pads = [], sensors = [];
    bool hasLooked;

    /// <summary>Something here has a motor.</summary>
    public bool CanVibrate
    {
        get
        {
            Know();
            foreach (SDL_Gamepad* pad in pads)
                if (SDL_GetBooleanProperty(SDL_GetGamepadProperties(pad), SDL_PROP_GAMEPAD_CAP_RUMBLE_BOOLEAN, false))
                    return true;
            return false;
        }
    }

    /// <summary>Metres per square second to the right, up and towards the player; with the pull of the earth. Null where nothing feels it.</summary>
    public Vector3? Acceleration => Read(SDL_SensorType.SDL_SENSOR_ACCEL);

    /// <summary>Radians a second about the same axes.</summary>
    public Vector3? Turning => Read(SDL_SensorType.SDL_SENSOR_GYRO);

    /// <summary>Looks for what is there now: a controller may come and go.</summary>
    public void Find()
    {
        hasLooked = true;
        const SDL_InitFlags Parts = SDL_InitFlags.SDL_INIT_GAMEPAD | SDL_InitFlags.SDL_INIT_SENSOR;
        if (SDL_WasInit(Parts) != Parts && !SDL_InitSubSystem(Parts))
            return;
        // Nobody plays with their buttons, and their news would keep the game from resting between two frames.
        SDL_SetGamepadEventsEnabled(false);
        SDL_SetJoystickEventsEnabled(false);
        SDL_SetEventEnabled(SDL_EventType.SDL_EVENT_SENSOR_UPDATE, false);
        SDL_UpdateGamepads();
        var (oldPads, oldSensors) = (pads, sensors);
        (pads, sensors) = (OpenPads(), OpenSensors());
        foreach (SDL_Gamepad* pad in oldPads)
            SDL_CloseGamepad(pad);
        foreach (SDL_Sensor* sensor in oldSensors)
            SDL_CloseSensor(sensor);
    }

    /// <param name="strength">From 0 to 1.</param>
    public void Vibrate(float strength, int milliseconds)
    {
        Know();
        var force = (ushort)(Math.Clamp(strength, 0, 1) * ushort.MaxValue);
        foreach (SDL_Gamepad* pad in pads)
            SDL_RumbleGamepad(pad, force, force, (uint)Math.Max(0, milliseconds));
    }

    void Know()
    {
        if (!hasLooked)
            Find();
    }

    static nint[] OpenPads()
    {
        using var found = SDL_GetGamepads();
        nint[] opened = [.. Enumerable.Range(0, found?.Count ?? 0).Select(i => (nint)SDL_OpenGamepad(found![i])).Where(static pad => pad != 0)];
        foreach (SDL_Gamepad* pad in opened)
        {
            SDL_SetGamepadSensorEnabled(pad, SDL_SensorType.SDL_SENSOR_ACCEL, true);
            SDL_SetGamepadSensorEnabled(pad, SDL_SensorType.SDL_SENSOR_GYRO, true);
        }
        return opened;
    }

    static nint[] OpenSensors()
    {
        using var found = SDL_GetSensors();
        return [.. Enumerable.Range(0, found?.Count ?? 0).Select(i => (nint)SDL_OpenSensor(found![i])).Where(static sensor => sensor != 0)];
    }

    Vector3? Read(SDL_SensorType sense)
    {
        Know();
        Vector3 felt;
        foreach (SDL_Sensor* sensor in sensors)
            if (SDL_GetSensorType(sensor) == sense)
            {
                SDL_UpdateSensors();
                if (SDL_GetSensorData(sensor, (float*)&felt, Axes))
                    return felt;
            }
        foreach (SDL_Gamepad* pad in pads)
            if (SDL_GamepadHasSensor(pad, sense))
            {
                SDL_UpdateGamepads();
                if (SDL_GetGamepadSensorData(pad, sense, (float*)&felt, Axes))
                    return felt;
            }
        return null;
    }
}
