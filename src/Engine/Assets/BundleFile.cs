using System.Text;

namespace Zoqa.Engine.Assets;

/// <summary>An asset in the directory of a bundle.</summary>
/// <param name="Offset">Position of the asset, in bytes after the end of the directory.</param>
public readonly record struct BundleEntry(string Kind, string Name, long Offset, int Length);

/// <summary>The file format of bundles: "ZQB1", the name, the directory, then the assets one after the other.</summary>
public sealed class BundleFile
{
    /// <summary>Version of the file format. Increase it when the format of bundles or of any asset changes.</summary>
    public const int Version = 1;

    const uint Signature = 'Z' | 'Q' << 8 | 'B' << 16 | ('0' + Version) << 24;

    readonly Func<Stream> source;
    readonly long dataStart;

    BundleFile(Func<Stream> source)
    {
        this.source = source;
        using var stream = source();
        using var reader = new BinaryReader(stream, Encoding.UTF8);
        if (reader.ReadUInt32() != Signature)
            throw new InvalidDataException("this is no bundle");
        Name = reader.ReadString();
        var entries = new List<BundleEntry>();
        for (var count = reader.ReadInt32(); count > 0; count--)
            entries.Add(new(reader.ReadString(), reader.ReadString(), reader.ReadInt64(), reader.ReadInt32()));
        Entries = entries;
        dataStart = stream.Position;
        if (entries.Any(entry => entry.Offset < 0 || entry.Length < 0 || entry.Offset > stream.Length - dataStart - entry.Length))
            throw new InvalidDataException("the end is missing");
    }

    public string Name { get; }

    public IReadOnlyList<BundleEntry> Entries { get; }

    /// <param name="offset">Number of bytes in the file before the bundle.</param>
    public static BundleFile Open(string path, long offset = 0) => new(() =>
    {
        var stream = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.Read | FileShare.Delete);
        stream.Position = offset;
        return stream;
    });

    public static BundleFile Open(byte[] bytes) => new(() => new MemoryStream(bytes, writable: false));

    /// <param name="source">Opens a new stream that begins with the bundle. Called for every asset that is read.</param>
    public static BundleFile Open(Func<Stream> source) => new(source);

    public static void Write(Stream stream, string name, IReadOnlyList<(string Kind, string Name, byte[] Bytes)> assets)
    {
        using var writer = new BinaryWriter(stream, Encoding.UTF8, leaveOpen: true);
        writer.Write(Signature);
        writer.Write(name);
        writer.Write(assets.Count);
        var offset = 0L;
        foreach (var asset in assets)
        {
            writer.Write(asset.Kind);
            writer.Write(asset.Name);
            writer.Write(offset);
            writer.Write(asset.Bytes.Length);
            offset += asset.Bytes.Length;
        }
        foreach (var asset in assets)
            writer.Write(asset.Bytes);
    }

    internal byte[] Read(BundleEntry entry, int start, int count)
    {
        if (start < 0 || count < 0 || start > entry.Length - count)
            throw new InvalidDataException("the data is too short");
        using var stream = source();
        stream.Position = dataStart + entry.Offset + start;
        var bytes = new byte[count];
        stream.ReadExactly(bytes);
        return bytes;
    }
}
