using SDL;
using Zoqa.Engine.Assets;
using static SDL.SDL3;

namespace Zoqa.Engine;

/// <summary>One stream of the device. The frame sets what it wants; all else happens on the thread of the output.</summary>
sealed unsafe class Playback(AudioClip clip, byte[] take, bool loop, double start, float pan)
{
    const float Ahead = 0.25f;
    const int Channels = 2, FrameSize = Channels * sizeof(float);

    volatile float gain, pitch = 1;
    volatile bool paused, stopped;

    SDL_AudioStream* stream;
    SampleReader? reader;
    bool bound, isAtEnd;

    public AudioClip Clip => clip;

    public float Gain { set => gain = value; }

    public float Pitch { set => pitch = value; }

    public bool Paused { set => paused = value; }

    public void Stop() => stopped = true;

    /// <summary>Gives the stream what it needs next; false when there is nothing left to hear.</summary>
    public bool Serve(SDL_AudioDeviceID device, float[] samples, float[] mixed)
    {
        if (stopped)
            return false;
        if (stream == null && !Open())
            return true;
        SDL_SetAudioStreamGain(stream, gain);
        SDL_SetAudioStreamFrequencyRatio(stream, Math.Clamp(pitch, 0.01f, 100));
        if (!paused && !isAtEnd)
            Feed(samples, mixed);
        if (bound == paused)
            Bind(device, !paused);
        return !isAtEnd || SDL_GetAudioStreamAvailable(stream) > 0;
    }

    public void Close()
    {
        if (stream != null)
            SDL_DestroyAudioStream(stream);
        stream = null;
    }

    /// <summary>Music is decoded on the way; a short sound has to be decoded first.</summary>
    bool Open()
    {
        if (clip.Kind == SoundKind.Music)
            reader = new OggReader(take);
        else if (DecodedSound.Of(take) is { IsCompleted: true } decoded)
            reader = decoded.GetAwaiter().GetResult().Read();
        else
            return false;
        if (start > 0)
            reader.Seek((long)(start * reader.Rate));
        var spec = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = Channels, freq = reader.Rate };
        stream = SDL_CreateAudioStream(&spec, &spec);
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

    void Bind(SDL_AudioDeviceID device, bool on)
    {
        bound = on;
        if (on)
            SDL_BindAudioStream(device, stream);
        else
            SDL_UnbindAudioStream(stream);
    }
}
