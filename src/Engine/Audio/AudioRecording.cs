using System.Globalization;

namespace Zoqa.Engine;

/// <summary>
/// Records all sounds to a WAV file. A text file next to it lists the start, end and name of each sound, in the format that
/// sound editors import as labels. Samples above 1, which a device would clip, are kept.
/// </summary>
sealed class AudioRecording : IAudioOutput
{
    const int HeaderSize = 44, SampleSize = sizeof(float);

    readonly List<(Playback Playback, double Begin)> playing = [];
    readonly List<(double Begin, double End, string Name)> labels = [];
    readonly float[] samples = new float[8192], stereo = new float[2 * 8192];
    readonly string labelFile;
    readonly BinaryWriter file;

    /// <summary>Samples of all sounds together, and of one of them, while they are mixed.</summary>
    float[] sum = [], single = [];

    /// <summary>Length of the recording, in seconds.</summary>
    double now;

    /// <summary>Number of samples in the file.</summary>
    long written;

    public AudioRecording(string path)
    {
        labelFile = path + ".txt";
        file = new(File.Create(path));
        WriteHeader();
    }

    /// <summary>Starts a sound. Waits until it is decoded, so that repeated recordings of the same run are identical.</summary>
    public void Play(Playback playback)
    {
        playback.Prepare();
        playing.Add((playback, now));
    }

    /// <summary>Records the sounds for a number of seconds, usually one frame.</summary>
    public void Write(double seconds)
    {
        now += seconds;
        var count = (int)((long)Math.Round(now * Playback.Rate) * Playback.Channels - written);
        if (sum.Length < count)
        {
            sum = new float[count];
            single = new float[count];
        }
        Array.Clear(sum);
        foreach (var sound in playing.ToArray())
            if (!Mix(sound.Playback, count))
            {
                Close(sound);
                playing.Remove(sound);
            }
        foreach (var sample in sum.AsSpan(0, count))
            file.Write(sample);
        written += count;
    }

    public void Dispose()
    {
        playing.ForEach(Close);
        file.Seek(0, SeekOrigin.Begin);
        WriteHeader();
        file.Dispose();
        File.WriteAllLines(labelFile, labels.Order().Select(static label =>
            string.Create(CultureInfo.InvariantCulture, $"{label.Begin:0.000}\t{label.End:0.000}\t{label.Name}")));
    }

    /// <summary>Adds the next samples of a sound to the sum. Returns false when it has ended.</summary>
    bool Mix(Playback playback, int count)
    {
        if (!playback.Update(samples, stereo))
            return false;
        var read = playback.Read(single.AsSpan(0, count));
        for (var i = 0; i < read; i++)
            sum[i] += single[i];
        return true;
    }

    void Close((Playback Playback, double Begin) sound)
    {
        sound.Playback.Close();
        labels.Add((sound.Begin, now, sound.Playback.Clip.Name));
    }

    void WriteHeader()
    {
        const int FloatFormat = 3;
        var size = (uint)(written * SampleSize);
        file.Write("RIFF"u8);
        file.Write(HeaderSize - 8 + size);
        file.Write("WAVEfmt "u8);
        file.Write(16);
        file.Write((short)FloatFormat);
        file.Write((short)Playback.Channels);
        file.Write(Playback.Rate);
        file.Write(Playback.Rate * Playback.Channels * SampleSize);
        file.Write((short)(Playback.Channels * SampleSize));
        file.Write((short)(8 * SampleSize));
        file.Write("data"u8);
        file.Write(size);
    }
}
