using Zoqa.Engine.Assets;

namespace Zoqa.Engine;

/// <summary>Plays one clip at a time. Stops when its object is deactivated.</summary>
public sealed class AudioSource : Component
{
    AudioClip? clip;
    Voice? voice;
    float volume = 1, start;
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
            UpdateVoice();
        }
    }

    public bool Mute
    {
        get => mute;
        set
        {
            mute = value;
            UpdateVoice();
        }
    }

    /// <summary>From -1 (left) to 1 (right). Takes effect at the next start, as <see cref="Loop"/> does.</summary>
    public float Pan { get; set; }

    public bool Loop { get; set; }

    /// <summary>Whether to play the clip whenever the object is activated.</summary>
    public bool PlayOnEnable { get; set; }

    public float Length => clip?.Seconds ?? 0;

    /// <summary>Whether the clip is playing; false while it is paused.</summary>
    public bool IsPlaying => voice is { IsPlaying: true, Paused: false };

    public bool IsPaused => voice is { IsPlaying: true, Paused: true };

    /// <summary>Position in the clip, in seconds. If nothing is playing, the next start begins there.</summary>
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
        voice = new(clip, voices.ChooseTake(clip)) { Loop = Loop, Pan = Pan, Position = start };
        start = 0;
        UpdateVoice();
        voices.Start(voice);
    }

    public void Pause() => SetPaused(true);

    public void Resume() => SetPaused(false);

    public void Stop()
    {
        voice?.Stop();
        voice = null;
        start = 0;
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

    void UpdateVoice()
    {
        if (voice != null)
            voice.Volume = mute ? 0 : volume;
    }
}
