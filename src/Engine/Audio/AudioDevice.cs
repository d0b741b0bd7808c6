using System.Collections.Concurrent;
using SDL;
using static SDL.SDL3;

namespace Zoqa.Engine;

/// <summary>The sound device. A separate thread decodes the sounds, so that frames never wait for them.</summary>
sealed class AudioDevice : IAudioOutput
{
    const int UpdateMilliseconds = 10;

    readonly ConcurrentQueue<Playback> added = new();
    readonly List<Playback> playing = [];
    readonly AutoResetEvent wake = new(false);
    readonly float[] samples = new float[8192], stereo = new float[2 * 8192];
    readonly Thread thread;
    readonly SDL_AudioDeviceID device;
    volatile bool isClosing;

    AudioDevice(SDL_AudioDeviceID device)
    {
        this.device = device;
        thread = new(Run) { IsBackground = true, Name = "Sound", Priority = ThreadPriority.AboveNormal };
        thread.Start();
    }

    /// <summary>
    /// Opens the default sound device. Returns null if there is none. If it is unplugged later, SDL changes to another one.
    /// </summary>
    public static unsafe AudioDevice? TryOpen()
    {
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO))
            return null;
        var device = SDL_OpenAudioDevice(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, null);
        return device != 0 ? new(device) : null;
    }

    public void Play(Playback playback)
    {
        added.Enqueue(playback);
        wake.Set();
    }

    public void Dispose()
    {
        isClosing = true;
        wake.Set();
        thread.Join();
        SDL_CloseAudioDevice(device);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
    }

    void Run()
    {
        while (!isClosing || playing.Count > 0)
        {
            while (added.TryDequeue(out var playback))
                playing.Add(playback);
            if (isClosing)
                playing.ForEach(static playback => playback.Stop());
            for (var i = playing.Count - 1; i >= 0; i--)
                if (!Update(playing[i]))
                {
                    playing[i].Close();
                    playing.RemoveAt(i);
                }
            wake.WaitOne(isClosing || playing.Count > 0 ? UpdateMilliseconds : Timeout.Infinite);
        }
    }

    /// <summary>Decodes the next samples of a sound. Returns false when it has ended or failed.</summary>
    bool Update(Playback playback)
    {
        try
        {
            if (playback.Clip.IsBroken || !playback.Update(samples, stereo))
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
