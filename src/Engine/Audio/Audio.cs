using Zoqa.Engine.Assets;

namespace Zoqa.Engine;

/// <summary>Short sounds, the volumes of the two buses, and the way to the sound device.</summary>
public static class Audio
{
    static bool isMissingDevice;

    /// <summary>Multiplies everything whose clip is music.</summary>
    public static float MusicVolume { get; set; } = 1;

    /// <summary>Multiplies all other sounds.</summary>
    public static float EffectsVolume { get; set; } = 1;

    /// <summary>The player has put the game away: it goes on, but is not heard until he comes back.</summary>
    public static bool IsMuted { get; set; }

    internal static IAudioOutput? Output { get; private set; }

    /// <summary>
    /// From here on sounds can be heard, those under way too. Without a device, or without this call, everything plays
    /// silently. Call it again when a device has come.
    /// </summary>
    public static void Connect()
    {
        if (Output != null)
            return;
        Output = AudioDevice.TryOpen();
        if (Output != null)
            World.Current.Voices.Sound();
        else if (!isMissingDevice)
            Log.Info($"The game plays without sound: {SDL.SDL3.SDL_GetError()}");
        isMissingDevice = Output == null;
    }

    /// <summary>The same into a file instead of a device, as fast as the game is played.</summary>
    internal static AudioRecording Record(string file)
    {
        var recording = new AudioRecording(file);
        Output = recording;
        World.Current.Voices.Sound();
        return recording;
    }

    public static void Disconnect()
    {
        Output?.Dispose();
        (Output, isMissingDevice) = (null, false);
    }

    /// <summary>Plays a clip from its beginning; the answer can change or stop it.</summary>
    /// <param name="pan">From -1, left, to 1, right.</param>
    /// <param name="take">Which of its recordings; the clip knows best when nothing is said.</param>
    public static Voice PlayOnce(AudioClip clip, float volume = 1, float pitch = 1, float pan = 0, int? take = null) =>
        World.Current.Voices.Start(new(clip, World.Current.Voices.TakeOf(clip, take)) { Volume = volume, Pitch = pitch, Pan = pan });

    /// <summary>Decodes short sounds ahead of time, in the background.</summary>
    public static void Preload(AudioClip clip)
    {
        if (Output != null && clip.Kind != SoundKind.Music)
            foreach (var take in clip.Takes)
                DecodedSound.Of(take);
    }
}
