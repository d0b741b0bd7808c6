using Zoqa.Engine.Assets;

namespace Zoqa.Engine;

/// <summary>
/// A sound that is being played. Its position advances with the game's clock instead of the sound device, so that the game
/// behaves the same without a device.
/// </summary>
public sealed class Voice
{
    Playback? playback;
    double position;
    bool paused;

    internal Voice(AudioClip clip, int take)
    {
        Clip = clip;
        Take = take;
    }

    public AudioClip Clip { get; }

    /// <summary>Index of the take that is played; -1 if the clip has none.</summary>
    public int Take { get; }

    public bool IsPlaying { get; private set; }

    public float Volume { get; set; } = 1;

    public float Pan { get; init; }

    public bool Loop { get; init; }

    public bool Paused
    {
        get => paused;
        set
        {
            paused = value;
            UpdatePlayback();
        }
    }

    /// <summary>Position in the clip, in seconds.</summary>
    public float Position
    {
        get => (float)position;
        set
        {
            position = Math.Clamp(value, 0, Clip.Seconds);
            if (IsPlaying)
                SendToOutput();
        }
    }

    public void Stop()
    {
        IsPlaying = false;
        playback?.Stop();
        playback = null;
    }

    internal void Start()
    {
        IsPlaying = true;
        SendToOutput();
    }

    internal void Advance(double seconds)
    {
        if (!paused)
            position += seconds;
        if (position >= Clip.Seconds)
        {
            if (Loop && Clip.Seconds > 0)
                position %= Clip.Seconds;
            else
            {
                IsPlaying = false;
                playback = null;
            }
        }
        UpdatePlayback();
    }

    /// <summary>Plays the sound on the output, if there is one, from the current position.</summary>
    internal void SendToOutput()
    {
        playback?.Stop();
        playback = null;
        if (Take < 0 || Audio.Output is not { } output)
            return;
        playback = new(Clip, Clip.Takes[Take], Loop, position, Pan);
        UpdatePlayback();
        output.Play(playback);
    }

    void UpdatePlayback()
    {
        if (playback == null)
            return;
        var groupVolume = Clip.Kind == SoundKind.Music ? Audio.MusicVolume * World.Current.Voices.MusicLevel : Audio.EffectsVolume;
        playback.Gain = Audio.IsMuted ? 0 : Clip.Volume * Volume * groupVolume;
        playback.Paused = paused;
    }
}
