using System.Globalization;

namespace Zoqa.Engine;

/// <summary>
/// Mixes what would be heard into a WAV file. A text beside it tells from when to when each sound was there, in the way
/// that sound editors read as labels. Sums above 1, which a device would cut, stay visible.
/// </summary>
sealed class AudioRecording : IAudioOutput
{
    const int HeaderSize = 44, SampleSize = sizeof(float);

    readonly List<(Playback Playback, double Begin)> playing = [];
    readonly List<(double Begin, double End, string Name)> labels = [];
    readonly float[] samples = new float[8192], mixed = new float[2 * 8192];
    readonly string labelFile;
    readonly BinaryWriter file;
    float[] sum = [], heard = [];
    double now;
    long written;

    public AudioRecording(string path)
    {
        labelFile = path + ".txt";
        file = new(File.Create(path));
        WriteHeader();
    }

    /// <summary>A short sound is decoded here and now, so that each recording of the same play is the same.</summary>
    public void Play(Playback playback)
    {
        playback.Prepare();
        playing.Add((playback, now));
    }

    /// <summary>Lets time pass.</summary>
    public void Write(double seconds)
    {
        now += seconds;
        var count = (int)((long)Math.Round(now * Playback.Rate) * Playback.Channels - written);
        if (sum.Length < count)
            (sum, heard) = (new float[count], new float[count]);
        Array.Clear(sum);
        playing.RemoveAll(sound => !Mix(sound.Playback, count) && Close(sound));
        foreach (var sample in sum.AsSpan(0, count))
            file.Write(sample);
        written += count;
    }

    public void Dispose()
    {
        playing.ForEach(sound => Close(sound));
        file.Seek(0, SeekOrigin.Begin);
        WriteHeader();
        file.Dispose();
        File.WriteAllLines(labelFile, labels.Order().Select(static label =>
            string.Create(CultureInfo.InvariantCulture, $"{label.Begin:0.000}\t{label.End:0.000}\t{label.Name}")));
    }

    bool Mix(Playback playback, int count)
    {
        if (!playback.Serve(samples, mixed))
            return false;
        var read = playback.Read(heard.AsSpan(0, count));
        for (var i = 0; i < read; i++)
            sum[i] += heard[i];
        return true;
    }

    bool Close((Playback Playback, double Begin) sound)
    {
        sound.Playback.Close();
        labels.Add((sound.Begin, now, sound.Playback.Clip.Name));
        return true;
    }

    void WriteHeader()
    {
        const int Floats = 3;
        var size = (uint)(written * SampleSize);
        file.Write("RIFF"u8);
        file.Write(HeaderSize - 8 + size);
        file.Write("WAVEfmt "u8);
        file.Write(16);
        file.Write((short)Floats);
        file.Write((short)Playback.Channels);
        file.Write(Playback.Rate);
        file.Write(Playback.Rate * Playback.Channels * SampleSize);
        file.Write((short)(Playback.Channels * SampleSize));
        file.Write((short)(8 * SampleSize));
        file.Write("data"u8);
        file.Write(size);
    }
}
