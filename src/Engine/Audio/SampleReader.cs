using System.Runtime.CompilerServices;
using NVorbis;
using Zoqa.Engine.Assets;

namespace Zoqa.Engine;

/// <summary>Reads the decoded samples of a sound.</summary>
abstract class SampleReader
{
    /// <summary>Opens an Ogg Vorbis file. Short sounds are decoded completely at first, music while it plays.</summary>
    /// <param name="start">Position of the first sample to read, in seconds.</param>
    public static async Task<SampleReader> Open(byte[] file, SoundKind kind, double start)
    {
        SampleReader reader = kind == SoundKind.Music
            ? new OggReader(file)
            : (await DecodedSound.Of(file).ConfigureAwait(false)).CreateReader();
        if (start > 0)
            await Task.Run(() => reader.Seek((long)(start * reader.Rate))).ConfigureAwait(false);
        return reader;
    }

    public abstract int Channels { get; }

    /// <summary>Samples per second and channel.</summary>
    public abstract int Rate { get; }

    /// <summary>Fills the buffer as far as possible. Returns the number of samples; 0 at the end.</summary>
    public abstract int Read(Span<float> buffer);

    /// <summary>Continues at a position, which is counted in samples per channel.</summary>
    public abstract void Seek(long sample);
}

/// <summary>A short sound. It is decoded once, and cached as long as the bytes of its file are in memory.</summary>
sealed class DecodedSound(float[] samples, int channels, int rate)
{
    static readonly ConditionalWeakTable<byte[], Task<DecodedSound>> known = [];

    public static Task<DecodedSound> Of(byte[] file) => known.GetValue(file, static f => Task.Run(() => Decode(f)));

    public SampleReader CreateReader() => new Reader(samples, channels, rate);

    static DecodedSound Decode(byte[] file)
    {
        var reader = new OggReader(file);
        var samples = new float[reader.Length * reader.Channels];
        var filled = 0;
        while (reader.Read(samples.AsSpan(filled)) is > 0 and var count)
            filled += count;
        return new(samples, reader.Channels, reader.Rate);
    }

    sealed class Reader(float[] samples, int channels, int rate) : SampleReader
    {
        int next;

        public override int Channels => channels;

        public override int Rate => rate;

        public override int Read(Span<float> buffer)
        {
            var count = Math.Min(buffer.Length, samples.Length - next);
            samples.AsSpan(next, count).CopyTo(buffer);
            next += count;
            return count;
        }

        public override void Seek(long sample) => next = (int)Math.Min(sample * channels, samples.Length);
    }
}

/// <summary>Decodes an Ogg Vorbis file while it is read.</summary>
sealed class OggReader : SampleReader
{
    readonly byte[] file;
    VorbisReader reader;
    long next;

    public OggReader(byte[] file)
    {
        this.file = file;
        reader = Open();
    }

    /// <summary>Number of samples per channel. The file may contain a few more, which are not part of the sound.</summary>
    public long Length => reader.TotalSamples;

    public override int Channels => reader.Channels;

    public override int Rate => reader.SampleRate;

    public override int Read(Span<float> buffer)
    {
        var wanted = (int)Math.Min(buffer.Length, (Length - next) * Channels);
        var count = wanted > 0 ? reader.ReadSamples(buffer[..wanted]) : 0;
        next += count / Channels;
        return count;
    }

    // Reads everything before the position, because the decoder's own seek loses the last samples, fails near the end or hangs.
    public override void Seek(long sample)
    {
        reader.Dispose();
        reader = Open();
        next = 0;
        Span<float> skipped = stackalloc float[2048];
        while (next < sample && Read(skipped[..(int)Math.Min(skipped.Length, (sample - next) * Channels)]) > 0)
        {
        }
    }

    VorbisReader Open() => new(new MemoryStream(file, writable: false));
}
