/*
 * Checks how sounds advance, end, give way to each other and reach a device. The tests start
 * sounds through an AudioSource or Audio.PlayOnce, then move time with Play, which steps the world
 * instead of waiting. Where no device is connected, the world's steps alone move the positions.
 * The tests that connect one set SDL's hints first, because the driver is chosen when the device
 * is opened, and disconnect before they look at the results.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Zoqa.Engine.Assets;

namespace Zoqa.Engine.Tests;

public class AudioTests
{
    /// <summary>
    /// The world must be created before the source, whose GameObject joins it without being passed
    /// a reference. Initializers run in the order of the fields, and xUnit creates a new instance
    /// for each test.
    /// </summary>
    readonly World world = new();
    readonly AudioSource source = new GameObject("music").AddComponent<AudioSource>();

    static AudioClip Clip(SoundKind kind, float seconds, params byte[][] takes) =>
        new() { Name = "click", Kind = kind, Seconds = seconds, Takes = takes };

    /// <summary>
    /// Runs short frames rather than one long step, because a long step does not advance sounds by
    /// its full length.
    /// </summary>
    void Play(double seconds)
    {
        // Rounding matters: 0.3 / 0.05 comes out just below 6 in floating point, and the cast
        // alone would make it 5 frames.
        for (var frames = (int)Math.Round(seconds / 0.05); frames > 0; frames--)
        {
            world.Step(0.05);
            world.EndFrame();
        }
    }

    [Fact]
    public void Sounds_advance_without_a_device()
    {
        source.Clip = Clip(SoundKind.Music, 1);
        source.Position = 0.75f;
        source.Play();
        Play(0.1);
        Assert.Equal(0.85f, source.Position, 3);
        source.Pause();
        Play(1);
        Assert.False(source.IsPlaying);
        source.Resume();
        // The position goes from 0.85 to 0.95 here, still within the clip of one second. The next
        // 0.1 seconds pass its end, which stops the source and rewinds it to 0.
        Play(0.1);
        Assert.True(source.IsPlaying);
        Play(0.1);
        Assert.False(source.IsPlaying);
        Assert.Equal(0, source.Position);

        source.Loop = true;
        source.Play();
        // A looping source wraps around instead of stopping: 1.2 seconds into a clip of one second
        // is position 0.2.
        Play(1.2);
        Assert.Equal(0.2f, source.Position, 3);
        source.GameObject.SetActive(false);
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void Sounds_do_not_advance_while_the_computer_sleeps()
    {
        source.Clip = Clip(SoundKind.Music, 100);
        source.Play();
        // One step of an hour stands for the sleep. If it counted in full, the clip of 100 seconds
        // would be over.
        world.Step(3600);
        Assert.True(source.IsPlaying);
    }

    [Fact]
    public void Too_many_sounds_stop_the_oldest_effect_but_not_music()
    {
        source.Clip = Clip(SoundKind.Music, 1);
        source.Loop = true;
        source.Play();
        var effect = Clip(SoundKind.Once, 1);
        // With the music, 33 effects make 34 sounds. The two oldest effects are stopped, which
        // leaves 32 playing, although the music started before them.
        var voices = Enumerable.Range(0, 33).Select(_ => Audio.PlayOnce(effect)).ToList();
        Assert.Equal(voices[..2], voices.Where(voice => !voice.IsPlaying));
        Assert.True(source.IsPlaying);
    }

    [Fact]
    public void Recordings_are_played_at_random_or_in_order()
    {
        byte[][] takes = [[0], [1], [2]];
        var mixed = Clip(SoundKind.Once, 1, takes);
        // Plays until the last take comes up, and checks on the way that no take follows itself.
        // The arguments are evaluated from left to right, so last still holds the previous take;
        // -1 lets the first one be any take.
        for (int last = -1, take; last != 2; last = take)
            Assert.NotEqual(last, take = Audio.PlayOnce(mixed).Take);

        var rising = new AudioClip { Name = "rise", InOrder = true, Takes = takes };
        int Next() => Audio.PlayOnce(rising).Take;
        // Without a pause between them, the takes go up and stay at the last one. After a pause of
        // 0.7 seconds they start again at the first.
        Assert.Equal([0, 1, 2, 2], new[] { Next(), Next(), Next(), Next() });
        Play(0.7);
        Assert.Equal(0, Next());
    }

    [Fact]
    public void Played_clips_can_be_freed()
    {
        var clip = Sound();
        GC.Collect();
        Assert.False(clip.IsAlive);

        // Without inlining, the local variable is gone when this method returns, so that it cannot
        // keep the clip alive during the collection.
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
    public void Music_is_quieter_during_a_fanfare()
    {
        Audio.PlayOnce(new() { Name = "fanfare", LowersMusic = true, Seconds = 1 });
        Play(0.3);
        // The exact value shows that the fade is complete after 0.3 seconds. After 2.3 seconds the
        // fanfare of one second is over and the level is back at 1.
        Assert.Equal(0.5f, world.Voices.MusicLevel);
        Play(2);
        Assert.Equal(1, world.Voices.MusicLevel);
    }

    /// <summary>
    /// With "none", no device can be opened. The "dummy" driver opens one, so that the clip is
    /// decoded, which fails because its single byte is no sound. Connecting twice and playing three
    /// times must still log one line, and the source counts as playing all the same.
    /// </summary>
    [Theory]
    [InlineData("none", "Info The game plays without sound")]
    [InlineData("dummy", "Error Sound 'click' cannot be played")]
    public void Missing_device_and_broken_sound_are_logged_once(string driver, string line)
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

    /// <summary>Uses the SDL driver that writes sound to a file, at ten times the normal speed.</summary>
    [Theory]
    [InlineData(SoundKind.Loop)]
    [InlineData(SoundKind.Music)]
    public void Loop_repeats_without_a_gap(SoundKind kind)
    {
        // Length of the clip in samples per channel. One repetition has 2 * length samples in both
        // channels together, or 4 * length bytes.
        const int length = 3151;
        var heard = Path.GetTempFileName();
        foreach (var (hint, value) in new[] { ("DRIVER", "disk"), ("DISK_OUTPUT_FILE", heard), ("DISK_TIMESCALE", "0.1"), ("FREQUENCY", "44100") })
            SDL.SDL3.SDL_SetHint("SDL_AUDIO_" + hint, value);
        try
        {
            source.Clip = Clip(kind, length / 44100f, File.ReadAllBytes("Audio/click.ogg"));
            source.Loop = true;
            short[] samples = [];
            // On a busy computer, the file may begin with a long silence. Record again then, for twice as long. Close the device
            // before reading the file, because Windows keeps it locked until then.
            for (var bytes = 40 * length; samples.Length <= 6 * length && bytes < 1 << 28; bytes *= 2)
            {
                source.Stop();
                source.Play();
                Audio.Connect();
                Play(0.1);
                Assert.True(SpinWait.SpinUntil(() => new FileInfo(heard).Length > bytes, 60_000));
                Audio.Disconnect();
                samples = ReadSamples(heard, bytes);
            }
            // Compares the first two repetitions with the second and third. A gap or a missing
            // sample at a seam would shift everything after it.
            Assert.Equal(samples[..(4 * length)], samples[(2 * length)..(6 * length)]);
        }
        finally
        {
            Audio.Disconnect();
            File.Delete(heard);
        }
    }

    /// <summary>Reads the samples of both channels, without the silence at the beginning.</summary>
    /// <param name="bytes">Number of bytes to read. The sound fades out after them.</param>
    static short[] ReadSamples(string file, int bytes)
    {
        // The file must already hold this many bytes, which is why the caller waits for its length
        // first.
        var samples = MemoryMarshal.Cast<byte, short>(File.ReadAllBytes(file).AsSpan(0, bytes));
        var first = samples.IndexOfAnyExcept((short)0);
        // Rounds down to an even index, so that the result starts with the first channel even if
        // the second one is heard first: 7 becomes 6. A silent recording gives an empty array,
        // which makes the caller record again.
        return first < 0 ? [] : samples[(first & ~1)..].ToArray();
    }
}
