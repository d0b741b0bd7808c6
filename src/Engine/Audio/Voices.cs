using System.Runtime.CompilerServices;
using Zoqa.Engine.Assets;

namespace Zoqa.Engine;

/// <summary>Everything that sounds at the moment, heard or not.</summary>
public sealed class Voices
{
    const int Most = 32;

    /// <summary>Takes that rise begin anew after such a pause.</summary>
    const double RunEnds = 0.6;

    /// <summary>Half as loud is music under a fanfare, and so long it takes to step back or to return.</summary>
    const float Lowered = 0.5f, SecondsToLower = 0.2f, SecondsToReturn = 1;

    /// <summary>In a longer gap between two frames the machine has slept, and what it played with it.</summary>
    const double LongestGap = 1;

    readonly List<Voice> playing = [];

    /// <summary>Weak, for a sound is another object each time that it is loaded.</summary>
    readonly ConditionalWeakTable<AudioClip, LastTake> lastTakes = [];
    double lastNow;

    public int Count => playing.Count;

    /// <summary>The share of its volume that music has at the moment.</summary>
    public float MusicLevel { get; private set; } = 1;

    internal Voice Start(Voice voice)
    {
        if (playing.Count >= Most)
            (playing.Find(static v => !v.Loop) ?? playing[0]).Stop();
        playing.RemoveAll(static v => !v.IsPlaying);
        playing.Add(voice);
        voice.Start();
        return voice;
    }

    /// <summary>Lets the device play what is under way.</summary>
    internal void Sound()
    {
        foreach (var voice in playing)
            if (voice.IsPlaying)
                voice.Sound();
    }

    /// <summary>Another take than last time, or the next one of those that follow each other.</summary>
    internal int TakeOf(AudioClip clip, int? wanted = null)
    {
        var count = clip.Takes.Count;
        if (count == 0)
            return -1;
        var last = lastTakes.GetOrCreateValue(clip);
        var take = wanted ?? (clip.InOrder, last.Take) switch
        {
            (true, _) => Time.RealNow - last.At > RunEnds ? 0 : last.Take + 1,
            (false, < 0) => Random.Shared.Next(count),
            _ => (last.Take + 1 + Random.Shared.Next(Math.Max(count - 1, 1))) % count,
        };
        (last.Take, last.At) = (Math.Clamp(take, 0, count - 1), Time.RealNow);
        return last.Take;
    }

    internal void RunFrame()
    {
        var elapsed = Math.Min(Time.RealNow - lastNow, LongestGap);
        lastNow = Time.RealNow;
        MusicLevel = playing.Exists(static v => v.Clip.LowersMusic && v.IsPlaying)
            ? Math.Max(Lowered, MusicLevel - (float)elapsed * (1 - Lowered) / SecondsToLower)
            : Math.Min(1, MusicLevel + (float)elapsed * (1 - Lowered) / SecondsToReturn);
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

        public double At { get; set; } = double.NegativeInfinity;
    }
}
