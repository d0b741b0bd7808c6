using System.Runtime.CompilerServices;
using NVorbis;
using Zoqa.Engine.Assets;

namespace Zoqa.Engine;

/// <summary>Gives the samples of a sound one after the other.</summary>
abstract class SampleReader
{
    /// <summary>Music is decoded on the way; a short sound has to be decoded first, and so has what comes before the start.</summary>
    /// <param name="start">In seconds.</param>
    public static async Task<SampleReader> Open(byte[] file, SoundKind kind, double start)
    {
        SampleReader reader = kind == SoundKind.Music ? new OggReader(file) : (await DecodedSound.Of(file).ConfigureAwait(false)).Read();
        if (start > 0)
            await Task.Run(() => reader.Seek((long)(start * reader.Rate))).ConfigureAwait(false);
        return reader;
    }

    public abstract int Channels { get; }

    public abstract int Rate { get; }

    /// <summary>Fills the buffer as far as it can; 0 at the end.</summary>
    public abstract int Read(Span<float> buffer);

    /// <summary>To a sample of every channel.</summary>
    public abstract void Seek(long sample);
}

/// <summary>A short sound, decoded once and kept as long as its file is.</summary>
sealed class DecodedSound(float[] samples, int channels, int rate)
{
    static readonly ConditionalWeakTable<byte[], Task<DecodedSound>> known = [];

    public static Task<DecodedSound> Of(byte[] file) => known.GetValue(file, static f => Task.Run(() => Decode(f)));

    public SampleReader Read() => new Reader(samples, channels, rate);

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

/// <summary>Decodes an Ogg Vorbis file as it goes along.</summary>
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

    /// <summary>In samples of every channel. A file may hold some more, which belong to no sound.</summary>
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

    /// <summary>Told to seek, the decoder loses the last samples, fails near the end, or never returns. So everything before is read.</summary>
    public override void Seek(long sample)
    {
        reader.Dispose();
        reader = Open();
        next = 0;
        Span<float> passed = stackalloc float[2048];
        while (next < sample && Read(passed[..(int)Math.Min(passed.Length, (sample - next) * Channels)]) > 0)
        {
        }
    }

    VorbisReader Open() => new(new MemoryStream(file, writable: false));
}
