using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Zoqa.Engine.Assets;

namespace Zoqa.Engine.Tests;

public class AudioTests
{
    readonly World world = new();
    readonly AudioSource source = new GameObject("music").AddComponent<AudioSource>();

    static AudioClip Clip(SoundKind kind, float seconds, params byte[][] takes) =>
        new() { Name = "click", Kind = kind, Seconds = seconds, Takes = takes };

    void Play(double seconds)
    {
        for (var frames = (int)Math.Round(seconds / 0.05); frames > 0; frames--)
        {
            world.Step(0.05);
            world.EndFrame();
        }
    }

    [Fact]
    public void Without_a_device_the_clocks_run_on()
    {
        source.Clip = Clip(SoundKind.Music, 1);
        source.Position = 0.5f;
        source.Pitch = 2;
        source.Play();
        Play(0.1);
        Assert.Equal(0.7f, source.Position, 3);
        source.Pause();
        Play(1);
        Assert.False(source.IsPlaying);
        source.Resume();
        Play(0.1);
        Assert.True(source.IsPlaying);
        Play(0.1);
        Assert.False(source.IsPlaying);
        Assert.Equal(0, source.Position);

        source.Loop = true;
        source.Pitch = 1;
        source.Play();
        Play(1.2);
        Assert.Equal(0.2f, source.Position, 3);
        source.GameObject.SetActive(false);
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void What_plays_while_the_machine_sleeps_sleeps_too()
    {
        source.Clip = Clip(SoundKind.Music, 100);
        source.Play();
        world.Step(3600);
        Assert.True(source.IsPlaying);
    }

    [Fact]
    public void The_oldest_effect_makes_room_while_music_stays()
    {
        source.Clip = Clip(SoundKind.Music, 1);
        source.Loop = true;
        source.Play();
        var effect = Clip(SoundKind.Once, 1);
        var first = Audio.PlayOnce(effect);
        var second = Audio.PlayOnce(effect);
        for (var i = 0; i < 31; i++)
            Audio.PlayOnce(effect);
        Assert.Equal((false, false, true), (first.IsPlaying, second.IsPlaying, source.IsPlaying));
        Assert.Equal(32, world.Voices.Count);
    }

    [Fact]
    public void Takes_change_or_follow_each_other()
    {
        byte[][] takes = [[0], [1], [2]];
        var mixed = Clip(SoundKind.Once, 1, takes);
        for (int last = -1, take; last != 2; last = take)
            Assert.NotEqual(last, take = Audio.PlayOnce(mixed).Take);

        var rising = new AudioClip { Name = "rise", InOrder = true, Takes = takes };
        int Next() => Audio.PlayOnce(rising).Take;
        Assert.Equal([0, 1, 2, 2], new[] { Next(), Next(), Next(), Next() });
        Play(0.7);
        Assert.Equal(0, Next());
    }

    [Fact]
    public void What_has_sounded_can_be_forgotten()
    {
        var clip = Sound();
        GC.Collect();
        Assert.False(clip.IsAlive);

        [MethodImpl(MethodImplOptions.NoInlining)]
        WeakReference Sound()
        {
            var once = Clip(SoundKind.Once, 0.1f, [1], [2]);
            Audio.PlayOnce(once);
            Play(1);
            return new(once);
        }
    }

    [Fact]
    public void Music_steps_back_under_a_fanfare()
    {
        Audio.PlayOnce(new() { Name = "fanfare", LowersMusic = true, Seconds = 1 });
        Play(0.3);
        Assert.Equal(0.5f, world.Voices.MusicLevel);
        Play(2);
        Assert.Equal(1, world.Voices.MusicLevel);
    }

    [Theory]
    [InlineData("none", "Info The game plays without sound")]
    [InlineData("dummy", "Error Sound 'click' cannot be played")]
    public void A_missing_device_and_a_broken_sound_are_worth_one_line(string driver, string line)
    {
        SDL.SDL3.SDL_SetHint("SDL_AUDIO_DRIVER", driver);
        var log = new List<string>();
        void Listen(LogLevel level, string message) => log.Add($"{level} {message}");
        Log.Written += Listen;
        Audio.Connect();
        Audio.Connect();
        source.Clip = Clip(SoundKind.Music, 1, [1]);
        for (var i = 0; i < 3; i++)
            source.Play();
        Play(0.1);
        SpinWait.SpinUntil(() => log.Count > 0, 60_000);
        Audio.Disconnect();
        Log.Written -= Listen;
        Assert.True(source.IsPlaying);
        Assert.StartsWith(line, Assert.Single(log));
    }

    /// <summary>Lets the device write what would be heard into a file, ten times faster than life.</summary>
    [Theory]
    [InlineData(SoundKind.Loop)]
    [InlineData(SoundKind.Music)]
    public void A_loop_repeats_to_the_very_sample(SoundKind kind)
    {
        const int length = 3151;
        var heard = Path.GetTempFileName();
        foreach (var (hint, value) in new[] { ("DRIVER", "disk"), ("DISK_OUTPUT_FILE", heard), ("DISK_TIMESCALE", "0.1"), ("FREQUENCY", "44100") })
            SDL.SDL3.SDL_SetHint("SDL_AUDIO_" + hint, value);
        try
        {
            source.Clip = Clip(kind, length / 44100f, File.ReadAllBytes("Audio/click.ogg"));
            source.Loop = true;
            short[] samples = [];
            // On Windows nobody can read the file while the device writes it. On a busy machine it may begin with much silence.
            for (var bytes = 40 * length; samples.Length <= 6 * length && bytes < 1 << 28; bytes *= 2)
            {
                source.Stop();
                source.Play();
                Audio.Connect();
                Play(0.1);
                Assert.True(SpinWait.SpinUntil(() => new FileInfo(heard).Length > bytes, 60_000));
                Audio.Disconnect();
                samples = Heard(heard, bytes);
            }
            Assert.Equal(samples[..(4 * length)], samples[(2 * length)..(6 * length)]);
        }
        finally
        {
            Audio.Disconnect();
            File.Delete(heard);
        }
    }

    /// <summary>The samples of both sides, without the silence before the first.</summary>
    /// <param name="bytes">What follows them fades away.</param>
    static short[] Heard(string file, int bytes)
    {
        var samples = MemoryMarshal.Cast<byte, short>(File.ReadAllBytes(file).AsSpan(0, bytes));
        var first = samples.IndexOfAnyExcept((short)0);
        return first < 0 ? [] : samples[(first & ~1)..].ToArray();
    }
}
