using System.Runtime.CompilerServices;
using Zoqa.Engine.Assets;

namespace Zoqa.Engine;

/// <summary>All sounds that are playing, even if there is no device to hear them on.</summary>
public sealed class Voices
{
    const int MaxVoices = 32;

    /// <summary>Seconds after the last playback until takes that are played in order start again.</summary>
    const double SecondsToFirstTake = 0.6;

    /// <summary>Factor for the volume of music while a sound with <see cref="AudioClip.LowersMusic"/> plays.</summary>
    const float LoweredMusic = 0.5f;

    const float SecondsToLower = 0.2f, SecondsToReturn = 1;

    /// <summary>
    /// Maximum number of seconds by which sounds advance in a frame. If a frame took longer, the computer was asleep.
    /// </summary>
    const double MaxFrameSeconds = 1;

    readonly List<Voice> playing = [];

    /// <summary>The take that was last played of each clip. Does not keep unused clips in memory.</summary>
    readonly ConditionalWeakTable<AudioClip, LastTake> lastTakes = [];

    double lastNow;

    /// <summary>Factor for the volume of music; below 1 while a sound lowers it.</summary>
    public float MusicLevel { get; private set; } = 1;

    internal Voice Start(Voice voice)
    {
        if (playing.Count >= MaxVoices)
            (playing.Find(static v => !v.Loop) ?? playing[0]).Stop();
        playing.RemoveAll(static v => !v.IsPlaying);
        playing.Add(voice);
        voice.Start();
        return voice;
    }

    /// <summary>Plays all current sounds on an output that has just been connected.</summary>
    internal void SendToOutput()
    {
        foreach (var voice in playing)
            if (voice.IsPlaying)
                voice.SendToOutput();
    }

    /// <summary>
    /// Chooses a take and remembers it: the wanted one, the next one in order, or a random one that differs from the last.
    /// </summary>
    /// <returns>Index of the take; -1 if the clip has none.</returns>
    internal int ChooseTake(AudioClip clip, int? wanted = null)
    {
        var count = clip.Takes.Count;
        if (count == 0)
            return -1;
        var last = lastTakes.GetOrCreateValue(clip);
        var take = wanted ?? (clip.InOrder, last.Take) switch
        {
            (true, _) => Time.RealNow - last.PlayedAt > SecondsToFirstTake ? 0 : last.Take + 1,
            (false, < 0) => Random.Shared.Next(count),
            _ => (last.Take + 1 + Random.Shared.Next(Math.Max(count - 1, 1))) % count,
        };
        last.Take = Math.Clamp(take, 0, count - 1);
        last.PlayedAt = Time.RealNow;
        return last.Take;
    }

    internal void RunFrame()
    {
        var elapsed = Math.Min(Time.RealNow - lastNow, MaxFrameSeconds);
        lastNow = Time.RealNow;
        MusicLevel = playing.Exists(static v => v.Clip.LowersMusic && v.IsPlaying)
            ? Math.Max(LoweredMusic, MusicLevel - (float)elapsed * (1 - LoweredMusic) / SecondsToLower)
            : Math.Min(1, MusicLevel + (float)elapsed * (1 - LoweredMusic) / SecondsToReturn);
        var kept = 0;
        for (var i = 0; i < playing.Count; i++)
        {
            var voice = playing[i];
            if (voice.IsPlaying)
                voice.Advance(elapsed);
            if (voice.IsPlaying)
                playing[kept++] = voice;
        }
        playing.RemoveRange(kept, playing.Count - kept);
    }

    sealed class LastTake
    {
        public int Take { get; set; } = -1;

        public double PlayedAt { get; set; } = double.NegativeInfinity;
    }
}
