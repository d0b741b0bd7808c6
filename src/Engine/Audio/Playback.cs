using SDL;
using Zoqa.Engine.Assets;
using static SDL.SDL3;

namespace Zoqa.Engine;

/// <summary>One sound on its way to where it is heard. The frame sets what it wants; all else happens on the thread of the output.</summary>
sealed unsafe class Playback(AudioClip clip, byte[] take, bool loop, double start, float pan)
{
    /// <summary>What a recording has; a device takes its own from the streams that are bound to it.</summary>
    public const int Channels = 2, Rate = 44100;

    const float Ahead = 0.25f;

    /// <summary>The most by which the volume changes at a time: whatever breaks off or jumps would click.</summary>
    const float Softness = 0.1f;

    const int FrameSize = Channels * sizeof(float);

    volatile float gain, pitch = 1;
    volatile bool paused, stopped;

    SDL_AudioStream* stream;
    SampleReader? reader;
    float heard;
    bool bound, isAtEnd;

    public AudioClip Clip => clip;

    public float Gain { set => gain = value; }

    public float Pitch { set => pitch = value; }

    public bool Paused { set => paused = value; }

    bool IsStill => paused && heard == 0;

    Task<SampleReader> Opening => field ??= SampleReader.Open(take, clip.Kind, start);

    public void Stop() => stopped = true;

    /// <summary>Waits until it can be heard at once.</summary>
    public void Prepare() => Task.WaitAny(Opening);

    /// <summary>Gives the stream what it needs next; false when there is nothing left to hear.</summary>
    public bool Serve(float[] samples, float[] mixed)
    {
        if (stopped && heard == 0)
            return false;
        var wanted = stopped || paused ? 0 : gain;
        if (stream != null)
            heard += Math.Clamp(wanted - heard, -Softness, Softness);
        else if (Open())
            heard = wanted;
        else
            return true;
        SDL_SetAudioStreamGain(stream, heard);
        SDL_SetAudioStreamFrequencyRatio(stream, Math.Clamp(pitch, 0.01f, 100));
        if (!IsStill && !isAtEnd)
            Feed(samples, mixed);
        return !isAtEnd || SDL_GetAudioStreamAvailable(stream) > 0;
    }

    /// <summary>Lets the device hear it, unless it is paused.</summary>
    public void BindTo(SDL_AudioDeviceID device)
    {
        if (stream == null || bound != IsStill)
            return;
        bound = !IsStill;
        if (bound)
            SDL_BindAudioStream(device, stream);
        else
            SDL_UnbindAudioStream(stream);
    }

    /// <summary>What is heard of it next; the answer says how many samples there are.</summary>
    public int Read(Span<float> buffer)
    {
        if (stream == null || IsStill)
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

    bool Open()
    {
        if (!Opening.IsCompleted)
            return false;
        reader = Opening.GetAwaiter().GetResult();
        var spec = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = Channels, freq = reader.Rate };
        var recorded = spec with { freq = Rate };
        stream = SDL_CreateAudioStream(&spec, &recorded);
        return stream != null ? true : throw new InvalidOperationException(SDL_GetError());
    }

    void Feed(float[] samples, float[] mixed)
    {
        var missing = (int)(Ahead * Math.Max(pitch, 1) * reader!.Rate) - SDL_GetAudioStreamQueued(stream) / FrameSize;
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
            var frames = Mix(samples.AsSpan(0, count), mixed);
            fixed (float* data = mixed)
                SDL_PutAudioStreamData(stream, (nint)data, frames * FrameSize);
            missing -= frames;
        }
    }

    int Mix(ReadOnlySpan<float> samples, float[] mixed)
    {
        var (left, right) = (Math.Min(1 - pan, 1), Math.Min(1 + pan, 1));
        var frames = samples.Length / reader!.Channels;
        for (var i = 0; i < frames; i++)
        {
            mixed[2 * i] = samples[i * reader.Channels] * left;
            mixed[2 * i + 1] = samples[(i + 1) * reader.Channels - 1] * right;
        }
        return frames;
    }
}
