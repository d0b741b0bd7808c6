/*
 * Tests the Offscreen host, which runs a world frame by frame without a window and can record its
 * sound to a file. One test checks that awaited code resumes only in frames of the host under
 * which it began. The others record a looping clip and examine the samples after the host is
 * disposed.
 */
using System.Runtime.InteropServices;
using Zoqa.Engine.Assets;

namespace Zoqa.Engine.Tests;

public sealed class OffscreenTests : IDisposable
{
    /// <summary>
    /// Running a host changes the synchronization context of the thread, so the earlier one is kept
    /// here and restored after each test.
    /// </summary>
    readonly SynchronizationContext? contextBefore = SynchronizationContext.Current;

    public void Dispose() => SynchronizationContext.SetSynchronizationContext(contextBefore);

    [Fact]
    public void Async_code_continues_only_in_the_run_that_started_it()
    {
        var answers = new List<string>();
        _ = new World();
        using (var host = new Offscreen(54, 96))
        {
            // Without a context, Task.Yield would continue on the thread pool, so the first Frame
            // has to provide one before Answer is called.
            SynchronizationContext.SetSynchronizationContext(null);
            host.Frame();
            Answer("first");
            Assert.Empty(answers);
            host.Frame();
            // No frame follows in this host, so this answer must stay out, even when the next host
            // runs a frame on the same thread.
            Answer("late");
        }
        _ = new World();
        using (var host = new Offscreen(54, 96))
            host.Frame();
        Assert.Equal(["first"], answers);

        async void Answer(string text)
        {
            await Task.Yield();
            answers.Add(text);
        }
    }

    [Fact]
    public void Stopped_sound_fades_out_in_a_recording()
    {
        // A frame holds 1470 floats: 44100 / 60 = 735 samples for each of two channels.
        const int frame = 2 * 44100 / 60, header = 44;
        var file = Path.GetTempFileName();
        _ = new World();
        var source = new GameObject("sound").AddComponent<AudioSource>();
        source.Clip = new() { Name = "sound", Kind = SoundKind.Music, Seconds = 3151 / 44100f, Takes = [File.ReadAllBytes("Audio/click.ogg")] };
        // The clip lasts only about 0.07 seconds, so it must loop to be still sounding when it is
        // stopped at frame 20.
        source.Loop = true;
        source.Play();
        using (var host = new Offscreen(54, 96))
        {
            host.Record(file);
            for (var i = 0; i < 60; i++)
            {
                if (i == 20)
                    source.Stop();
                host.Frame();
            }
        }
        var samples = MemoryMarshal.Cast<byte, float>(File.ReadAllBytes(file).AsSpan(header)).ToArray();
        var loudness = samples.Chunk(frame).Select(static part => part.Max(MathF.Abs)).ToArray();
        File.Delete(file);
        File.Delete(file + ".txt");
        // Just after the stop, the peak must be lower than before but not gone, which rules out
        // both a hard cut and a missing fade. From frame 30 on, there must be silence.
        Assert.InRange(loudness[20..25].Max(), 0.5f * loudness[..20].Max(), 0.9f * loudness[..20].Max());
        Assert.Equal(0, loudness[30..].Max());
    }

    /// <summary>At the first position, the decoder alone would run endlessly; at the second, it would fail.</summary>
    [Theory]
    [InlineData(271872)]
    [InlineData(5698900)]
    public void Music_can_start_at_any_sample(int sample)
    {
        var file = Path.GetTempFileName();
        _ = new World();
        var source = new GameObject("music").AddComponent<AudioSource>();
        source.Clip = new() { Name = "music", Kind = SoundKind.Music, Seconds = 5699077 / 44100f, Takes = [File.ReadAllBytes("Audio/music.ogg")] };
        source.Loop = true;
        // Near 129 seconds, a float is up to a third of a sample off. Aiming at the middle of the
        // sample keeps the position within it.
        source.Position = (sample + 0.5f) / 44100;
        source.Play();
        using (var host = new Offscreen(54, 96))
        {
            host.Record(file);
            for (var i = 0; i < 30; i++)
                host.Frame();
        }
        Assert.Contains(MemoryMarshal.Cast<byte, float>(File.ReadAllBytes(file).AsSpan(44)).ToArray(), static heard => heard != 0);
        File.Delete(file);
        File.Delete(file + ".txt");
    }
}
