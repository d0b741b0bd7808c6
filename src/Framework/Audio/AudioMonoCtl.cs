using Zoqa.Engine;
using Zoqa.Engine.Motion;

namespace GameFrame;

/// <summary>
/// Plays the music, one tune at a time, with a soft change between tunes. A tune continues where it was stopped, so that a player
/// who often returns does not always hear its beginning.
/// </summary>
public sealed class AudioMonoCtl
{
    const float FadeTime = 1;

    readonly Dictionary<int, AudioSource> sources = [];

    public static AudioMonoCtl I => AudioManager.Instance.Music;

    /// <summary>Number of the current tune; 0 if there is none.</summary>
    public int Playing { get; private set; }

    /// <summary>Length of the current tune in seconds; 0 if none is playing.</summary>
    public float PlayingLength => sources.TryGetValue(Playing, out var source) && source.IsPlaying ? source.Length : 0;

    /// <summary>Position within the current tune in seconds; 0 if none is playing.</summary>
    public float PlayingPosition => sources.TryGetValue(Playing, out var source) && source.IsPlaying ? source.Position : 0;

    /// <summary>Loads a tune from the table of sounds.</summary>
    public void RegistAudio(int id)
    {
        if (sources.ContainsKey(id))
            return;
        if (AudioManager.Instance.GetAudioData(id) is not { VoiceType: VoiceType.Music } tune)
        {
            CLog.Warning($"不存在音效id为[{id}]的AudioSource");
            return;
        }
        var source = new GameObject("bgm_" + id, AudioManager.Instance.Transform).AddComponent<AudioSource>();
        source.Loop = true;
        RegistAudio(id, source);
        LoadHelper.LoadSound(tune.ResPath).Then(clip =>
        {
            source.Clip = clip;
            if (Playing == id)
                Begin(source);
        });
    }

    /// <summary>Adds a sound of the scene to the tunes, so that it stops when another tune starts.</summary>
    public void RegistAudio(int id, AudioSource source)
    {
        UnRegistRemoveAudio(id);
        sources.Add(id, source);
    }

    public void UnRegistRemoveAudio(int id)
    {
        if (sources.Remove(id, out var source))
            source.Stop();
    }

    /// <summary>Plays a tune and stops all others. If it is already playing, it continues.</summary>
    public void PlayAudio(int id)
    {
        if (!sources.TryGetValue(id, out var source))
            return;
        StopAllAudioButID(id);
        Playing = id;
        Begin(source);
    }

    public void StopAudio(int id)
    {
        if (!sources.TryGetValue(id, out var source))
            return;
        if (Playing == id)
            Playing = 0;
        if (source.IsPaused)
            source.Stop();
        if (!source.IsPlaying)
            return;
        Tween.KillAll(source);
        source.FadeTo(0, FadeTime).OnComplete(() =>
        {
            var reached = source.Position;
            source.Stop();
            source.Position = reached;
        });
    }

    /// <param name="id">Number of the tune that continues; 0 to stop all tunes.</param>
    public void StopAllAudioButID(int id)
    {
        foreach (var other in sources.Keys)
            if (other != id)
                StopAudio(other);
    }

    public void PauseAllAudio()
    {
        foreach (var source in sources.Values)
            source.Pause();
    }

    public void UnPauseAllAudio()
    {
        foreach (var source in sources.Values)
            source.Resume();
    }

    static void Begin(AudioSource source)
    {
        Tween.KillAll(source);
        if (!source.IsPlaying)
        {
            source.Volume = 0;
            source.Play();
        }
        source.FadeTo(1, FadeTime);
    }
}
