/*
 * Stores an audio clip as a flat binary record: its settings, the number of takes, then each take
 * with its length in front. Write and Read each spell out the layout, so both must keep the same
 * order and types.
 */
using System.Text;

namespace Zoqa.Engine.Assets;

public sealed class AudioClipReader() : AssetReader("audio", typeof(AudioClip))
{
    public static byte[] Write(AudioClip clip)
    {
        using var stream = new MemoryStream();
        // Disposing of the writer flushes it, and leaveOpen keeps the stream usable for ToArray.
        using (var writer = new BinaryWriter(stream, Encoding.UTF8, leaveOpen: true))
        {
            writer.Write(clip.Id);
            writer.Write((byte)clip.Kind);
            writer.Write(clip.InOrder);
            writer.Write(clip.LowersMusic);
            writer.Write(clip.Seconds);
            writer.Write(clip.Volume);
            writer.Write(clip.Takes.Count);
            foreach (var take in clip.Takes)
            {
                writer.Write(take.Length);
                writer.Write(take);
            }
        }
        return stream.ToArray();
    }

    public override object Read(AssetData data)
    {
        using var reader = new BinaryReader(new MemoryStream(data.ReadAll()));
        // The initialisers run from top to bottom, so their order must be that of the bytes.
        return new AudioClip
        {
            Name = data.Name,
            Id = reader.ReadInt32(),
            Kind = (SoundKind)reader.ReadByte(),
            InOrder = reader.ReadBoolean(),
            LowersMusic = reader.ReadBoolean(),
            Seconds = reader.ReadSingle(),
            Volume = reader.ReadSingle(),
            Takes = ReadTakes(reader),
        };
    }

    public override object Placeholder(string name) => new AudioClip { Name = name };

    static List<byte[]> ReadTakes(BinaryReader reader)
    {
        // Takes of 3 and 5 bytes are stored as 2, 3, three bytes, 5, five bytes.
        var takes = new List<byte[]>();
        for (var count = reader.ReadInt32(); count > 0; count--)
            takes.Add(reader.ReadBytes(reader.ReadInt32()));
        return takes;
    }
}
