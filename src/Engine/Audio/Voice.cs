using Zoqa.Engine.Assets;

namespace Zoqa.Engine;

/// <summary>
/// A sound that is being played. The game's clock says where it stands; the device only follows, so that everything
/// goes the same way without one.
/// </summary>
public sealed class Voice
{
    Playback? playback;
    double position;
    bool paused;

    internal Voice(AudioClip clip, int take) => (Clip, Take) = (clip, take);

    public AudioClip Clip { get; }

    /// <summary>Which of the clip's recordings it is; -1 when it has none.</summary>
    public int Take { get; }

    public bool IsPlaying { get; private set; }

    public float Volume { get; set; } = 1;

    public float Pitch { get; set; } = 1;

    public float Pan { get; init; }

    public bool Loop { get; init; }

    public bool Paused
    {
        get => paused;
        set
        {
            paused = value;
            Tell();
        }
    }

    /// <summary>In seconds of the clip.</summary>
    public float Position
    {
        get => (float)position;
        set
        {
            position = Math.Clamp(value, 0, Clip.Seconds);
            if (IsPlaying)
                Sound();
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
        Sound();
    }

    internal void Advance(double seconds)
    {
        if (!paused)
            position += seconds * Pitch;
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
        Tell();
    }

    /// <summary>Lets the device play from the present position on.</summary>
    internal void Sound()
    {
        playback?.Stop();
        playback = null;
        if (Take < 0 || Audio.Output is not { } output)
            return;
        playback = new(Clip, Clip.Takes[Take], Loop, position, Pan);
        Tell();
        output.Play(playback);
    }

    void Tell()
    {
        if (playback == null)
            return;
        playback.Gain = Audio.IsMuted ? 0 : Clip.Volume * Volume * (Clip.Kind == SoundKind.Music ? Audio.MusicVolume * World.Current.Voices.MusicLevel : Audio.EffectsVolume);
        playback.Pitch = Pitch;
        playback.Paused = paused;
    }
}
