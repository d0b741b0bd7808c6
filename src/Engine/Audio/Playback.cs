using SDL;
using Zoqa.Engine.Assets;
using static SDL.SDL3;

namespace Zoqa.Engine;

/// <summary>
/// A sound that an output plays. The main thread sets its volume, and pauses and stops it; the output does everything else.
/// </summary>
sealed unsafe class Playback(AudioClip clip, byte[] take, bool loop, double start, float pan)
{
    /// <summary>Channels and samples per second in the file of <see cref="AudioRecording"/>. A device may use others.</summary>
    public const int Channels = 2, Rate = 44100;

    const float BufferedSeconds = 0.25f;

    /// <summary>Largest change of the volume per update, because a sudden change would be heard as a click.</summary>
    const float MaxGainStep = 0.1f;

    const int FrameSize = Channels * sizeof(float);

    volatile float gain;
    volatile bool paused, stopped;

    SDL_AudioStream* stream;
    SampleReader? reader;
    float currentGain;
    bool isBound, isAtEnd;

    public AudioClip Clip => clip;

    public float Gain { set => gain = value; }

    public bool Paused { set => paused = value; }

    /// <summary>Whether the sound is paused and its volume has reached 0.</summary>
    bool IsFadedOut => paused && currentGain == 0;

    Task<SampleReader> ReaderTask => field ??= SampleReader.Open(take, clip.Kind, start);

    public void Stop() => stopped = true;

    /// <summary>Waits until the sound can be played without delay.</summary>
    // Unlike Wait, WaitAny does not throw if decoding has failed.
    public void Prepare() => Task.WaitAny(ReaderTask);

    /// <summary>
    /// Adjusts the volume and decodes the next samples. Returns false when the sound has ended. The buffers are only work space,
    /// shared by all sounds.
    /// </summary>
    public bool Update(float[] samples, float[] stereo)
    {
        if (stopped && currentGain == 0)
            return false;
        var wanted = stopped || paused ? 0 : gain;
        if (stream != null)
            currentGain += Math.Clamp(wanted - currentGain, -MaxGainStep, MaxGainStep);
        else if (Open())
            currentGain = wanted;
        else
            return true;
        SDL_SetAudioStreamGain(stream, currentGain);
        if (!IsFadedOut && !isAtEnd)
            Feed(samples, stereo);
        return !isAtEnd || SDL_GetAudioStreamAvailable(stream) > 0;
    }

    /// <summary>Connects the sound to a device, or disconnects it while it is paused.</summary>
    public void BindTo(SDL_AudioDeviceID device)
    {
        var binds = !IsFadedOut;
        if (stream == null || isBound == binds)
            return;
        isBound = binds;
        if (binds)
            SDL_BindAudioStream(device, stream);
        else
            SDL_UnbindAudioStream(stream);
    }

    /// <summary>Reads the next samples for an <see cref="AudioRecording"/>. Returns their number.</summary>
    public int Read(Span<float> buffer)
    {
        if (stream == null || IsFadedOut)
            return 0;
        fixed (float* data = buffer)
            return Math.Max(0, SDL_GetAudioStreamData(stream, (nint)data, buffer.Length * sizeof(float))) / sizeof(float);
    }

    public void Close()
    {
        if (stream != null)
            SDL_DestroyAudioStream(stream);
        stream = null;
    }

    /// <summary>Starts the sound. Returns false while it is still being decoded.</summary>
    bool Open()
    {
        if (!ReaderTask.IsCompleted)
            return false;
        reader = ReaderTask.GetAwaiter().GetResult();
        var spec = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = Channels, freq = reader.Rate };
        var output = spec with { freq = Rate };
        stream = SDL_CreateAudioStream(&spec, &output);
        return stream != null ? true : throw new InvalidOperationException(SDL_GetError());
    }

    /// <summary>Decodes samples until <see cref="BufferedSeconds"/> are waiting to be played.</summary>
    void Feed(float[] samples, float[] stereo)
    {
        var missing = (int)(BufferedSeconds * reader!.Rate) - SDL_GetAudioStreamQueued(stream) / FrameSize;
        while (missing > 0)
        {
            var count = reader.Read(samples);
            if (count == 0 && loop)
            {
                reader.Seek(0);
                count = reader.Read(samples);
            }
            if (count == 0)
            {
                isAtEnd = true;
                SDL_FlushAudioStream(stream);
                return;
            }
            var frames = ToStereo(samples.AsSpan(0, count), stereo);
            fixed (float* data = stereo)
                SDL_PutAudioStreamData(stream, (nint)data, frames * FrameSize);
            missing -= frames;
        }
    }

    /// <summary>Converts samples to two channels, balanced between left and right. Returns the number of pairs.</summary>
    int ToStereo(ReadOnlySpan<float> samples, float[] stereo)
    {
        var (left, right) = (Math.Min(1 - pan, 1), Math.Min(1 + pan, 1));
        var frames = samples.Length / reader!.Channels;
        for (var i = 0; i < frames; i++)
        {
            stereo[2 * i] = samples[i * reader.Channels] * left;
            stereo[2 * i + 1] = samples[(i + 1) * reader.Channels - 1] * right;
        }
        return frames;
    }
}
