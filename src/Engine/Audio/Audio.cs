using Zoqa.Engine.Assets;

namespace Zoqa.Engine;

/// <summary>Plays short sounds, sets the volumes of music and effects, and connects the game to the sound device.</summary>
public static class Audio
{
    static bool hasLoggedMissingDevice;

    /// <summary>Factor for the volume of all music.</summary>
    public static float MusicVolume { get; set; } = 1;

    /// <summary>Factor for the volume of all other sounds.</summary>
    public static float EffectsVolume { get; set; } = 1;

    /// <summary>Whether the game is silent, for example while its window is minimised. The sounds still advance.</summary>
    public static bool IsMuted { get; set; }

    internal static IAudioOutput? Output { get; private set; }

    /// <summary>
    /// Opens the sound device, and makes sounds that are already playing audible. Without a device they play silently; call this
    /// again when one has been plugged in.
    /// </summary>
    public static void Connect()
    {
        if (Output != null)
            return;
        Output = AudioDevice.TryOpen();
        if (Output != null)
            World.Current.Voices.SendToOutput();
        else if (!hasLoggedMissingDevice)
            Log.Info($"The game plays without sound: {SDL.SDL3.SDL_GetError()}");
        hasLoggedMissingDevice = Output == null;
    }

    /// <summary>Records all sounds to a file instead of playing them on a device, at the speed at which the game runs.</summary>
    internal static AudioRecording Record(string file)
    {
        var recording = new AudioRecording(file);
        Output = recording;
        World.Current.Voices.SendToOutput();
        return recording;
    }

    public static void Disconnect()
    {
        Output?.Dispose();
        Output = null;
        hasLoggedMissingDevice = false;
    }

    /// <summary>Plays a clip from the beginning. The returned voice can be changed and stopped.</summary>
    /// <param name="take">Index of the recording to play; null to choose one in order or at random, as the clip is set.</param>
    public static Voice PlayOnce(AudioClip clip, int? take = null)
    {
        var voices = World.Current.Voices;
        return voices.Start(new(clip, voices.ChooseTake(clip, take)));
    }

    /// <summary>Decodes a short sound in the background, so that it starts without delay.</summary>
    public static void Preload(AudioClip clip)
    {
        if (Output != null && clip.Kind != SoundKind.Music)
            foreach (var take in clip.Takes)
                DecodedSound.Of(take);
    }
}
