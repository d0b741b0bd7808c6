using Zoqa.Engine.Assets;

namespace Zoqa.Engine;

/// <summary>Plays one clip at a time for as long as its object is there.</summary>
public sealed class AudioSource : Component
{
    AudioClip? clip;
    Voice? voice;
    float volume = 1, pitch = 1, start;
    bool mute;

    public AudioClip? Clip
    {
        get => clip;
        set
        {
            if (clip == value)
                return;
            Stop();
            clip = value;
        }
    }

    public float Volume
    {
        get => volume;
        set
        {
            volume = value;
            Tell();
        }
    }

    public float Pitch
    {
        get => pitch;
        set
        {
            pitch = value;
            Tell();
        }
    }

    public bool Mute
    {
        get => mute;
        set
        {
            mute = value;
            Tell();
        }
    }

    /// <summary>From -1, left, to 1, right; holds from the next start on, like <see cref="Loop"/>.</summary>
    public float Pan { get; set; }

    public bool Loop { get; set; }

    /// <summary>Plays whenever its object is switched on.</summary>
    public bool PlayOnEnable { get; set; }

    public float Length => clip?.Seconds ?? 0;

    /// <summary>False while it is paused.</summary>
    public bool IsPlaying => voice is { IsPlaying: true, Paused: false };

    public bool IsPaused => voice is { IsPlaying: true, Paused: true };

    /// <summary>In seconds; set before it plays, it is where it will start.</summary>
    [Runtime]
    public float Position
    {
        get => voice is { IsPlaying: true } ? voice.Position : start;
        set
        {
            if (voice is { IsPlaying: true })
                voice.Position = value;
            else
                start = value;
        }
    }

    public void Play()
    {
        voice?.Stop();
        voice = null;
        if (clip == null || !IsActiveAndEnabled)
            return;
        var voices = World.Current.Voices;
        voice = new(clip, voices.TakeOf(clip)) { Loop = Loop, Pan = Pan, Position = start };
        start = 0;
        Tell();
        voices.Start(voice);
    }

    public void Pause() => SetPaused(true);

    public void Resume() => SetPaused(false);

    public void Stop()
    {
        voice?.Stop();
        (voice, start) = (null, 0);
    }

    protected internal override void OnEnable()
    {
        if (PlayOnEnable)
            Play();
    }

    protected internal override void OnDisable() => Stop();

    void SetPaused(bool paused)
    {
        if (voice != null)
            voice.Paused = paused;
    }

    void Tell()
    {
        if (voice != null)
            (voice.Volume, voice.Pitch) = (mute ? 0 : volume, pitch);
    }
}
