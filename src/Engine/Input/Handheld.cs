using System.Numerics;
using SDL;
using static SDL.SDL3;

namespace Zoqa.Engine;

/// <summary>
/// Vibration motors and motion sensors of the computer and of connected controllers. The devices are searched for when first
/// needed, because this takes a moment and most computers have none.
/// </summary>
public sealed unsafe class Handheld
{
    const int Axes = 3;

    nint[] pads = [], sensors = [];
    bool hasSearched;

    /// <summary>Whether any device can vibrate.</summary>
    public bool CanVibrate
    {
        get
        {
            EnsureSearched();
            foreach (SDL_Gamepad* pad in pads)
                if (SDL_GetBooleanProperty(SDL_GetGamepadProperties(pad), SDL_PROP_GAMEPAD_CAP_RUMBLE_BOOLEAN, false))
                    return true;
            return false;
        }
    }

    /// <summary>
    /// Acceleration to the right, up and towards the player, in m/s², including gravity; null without a sensor.
    /// </summary>
    public Vector3? Acceleration => Read(SDL_SensorType.SDL_SENSOR_ACCEL);

    /// <summary>
    /// Speed of rotation about the same axes as <see cref="Acceleration"/>, in radians per second; null without a sensor.
    /// </summary>
    public Vector3? AngularVelocity => Read(SDL_SensorType.SDL_SENSOR_GYRO);

    /// <summary>Searches for the devices. Call it again when a controller may have been connected or removed.</summary>
    public void Refresh()
    {
        hasSearched = true;
        const SDL_InitFlags Parts = SDL_InitFlags.SDL_INIT_GAMEPAD | SDL_InitFlags.SDL_INIT_SENSOR;
        if (SDL_WasInit(Parts) != Parts && !SDL_InitSubSystem(Parts))
            return;
        // The game does not use the buttons of controllers, whose events would wake it up between two frames.
        SDL_SetGamepadEventsEnabled(false);
        SDL_SetJoystickEventsEnabled(false);
        SDL_SetEventEnabled(SDL_EventType.SDL_EVENT_SENSOR_UPDATE, false);
        SDL_UpdateGamepads();
        var oldPads = pads;
        var oldSensors = sensors;
        pads = OpenPads();
        sensors = OpenSensors();
        foreach (SDL_Gamepad* pad in oldPads)
            SDL_CloseGamepad(pad);
        foreach (SDL_Sensor* sensor in oldSensors)
            SDL_CloseSensor(sensor);
    }

    /// <param name="strength">From 0 to 1.</param>
    public void Vibrate(float strength, int milliseconds)
    {
        EnsureSearched();
        var force = (ushort)(Math.Clamp(strength, 0, 1) * ushort.MaxValue);
        foreach (SDL_Gamepad* pad in pads)
            SDL_RumbleGamepad(pad, force, force, (uint)Math.Max(0, milliseconds));
    }

    void EnsureSearched()
    {
        if (!hasSearched)
            Refresh();
    }

    static nint[] OpenPads()
    {
        using var found = SDL_GetGamepads();
        nint[] opened = [.. Enumerable.Range(0, found?.Count ?? 0)
            .Select(i => (nint)SDL_OpenGamepad(found![i])).Where(static pad => pad != 0)];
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
        return [.. Enumerable.Range(0, found?.Count ?? 0)
            .Select(i => (nint)SDL_OpenSensor(found![i])).Where(static sensor => sensor != 0)];
    }

    Vector3? Read(SDL_SensorType type)
    {
        EnsureSearched();
        Vector3 value;
        foreach (SDL_Sensor* sensor in sensors)
            if (SDL_GetSensorType(sensor) == type)
            {
                SDL_UpdateSensors();
                if (SDL_GetSensorData(sensor, (float*)&value, Axes))
                    return value;
            }
        foreach (SDL_Gamepad* pad in pads)
            if (SDL_GamepadHasSensor(pad, type))
            {
                SDL_UpdateGamepads();
                if (SDL_GetGamepadSensorData(pad, type, (float*)&value, Axes))
                    return value;
            }
        return null;
    }
}
