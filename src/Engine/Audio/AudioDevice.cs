using System.Collections.Concurrent;
using SDL;
using static SDL.SDL3;

namespace Zoqa.Engine;

/// <summary>The sound device. One thread decodes and feeds it, so that the frame never waits for sound.</summary>
sealed class AudioDevice : IAudioOutput
{
    const int Beat = 10;

    readonly ConcurrentQueue<Playback> arriving = new();
    readonly List<Playback> playing = [];
    readonly AutoResetEvent wake = new(false);
    readonly float[] samples = new float[8192], mixed = new float[2 * 8192];
    readonly Thread thread;
    readonly SDL_AudioDeviceID device;
    volatile bool closing;

    AudioDevice(SDL_AudioDeviceID device)
    {
        this.device = device;
        thread = new(Run) { IsBackground = true, Name = "Sound", Priority = ThreadPriority.AboveNormal };
        thread.Start();
    }

    /// <summary>Null when there is no device. One that is unplugged later gives way to another by itself.</summary>
    public static unsafe AudioDevice? TryOpen() =>
        SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO) && SDL_OpenAudioDevice(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, null) is var device && device != 0
            ? new(device)
            : null;

    public void Play(Playback playback)
    {
        arriving.Enqueue(playback);
        wake.Set();
    }

    public void Dispose()
    {
        closing = true;
        wake.Set();
        thread.Join();
        SDL_CloseAudioDevice(device);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
    }

    void Run()
    {
        while (!closing || playing.Count > 0)
        {
            while (arriving.TryDequeue(out var playback))
                playing.Add(playback);
            if (closing)
                playing.ForEach(static playback => playback.Stop());
            for (var i = playing.Count - 1; i >= 0; i--)
                if (!Serve(playing[i]))
                {
                    playing[i].Close();
                    playing.RemoveAt(i);
                }
            wake.WaitOne(closing || playing.Count > 0 ? Beat : Timeout.Infinite);
        }
    }

    bool Serve(Playback playback)
    {
        try
        {
            if (playback.Clip.IsBroken || !playback.Serve(samples, mixed))
                return false;
            playback.BindTo(device);
            return true;
        }
        catch (Exception error)
        {
            playback.Clip.IsBroken = true;
            Log.Error($"Sound '{playback.Clip.Name}' cannot be played: {error.Message}");
            return false;
        }
    }
}
