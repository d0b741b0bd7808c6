using System.Text;

namespace Zoqa.Engine.Assets;

/// <summary>An asset in a bundle's directory; the offset counts from the end of the directory.</summary>
public readonly record struct BundleEntry(string Kind, string Name, long Offset, int Length);

/// <summary>
/// The stored form of a bundle: "ZQB1", name, entries, then the assets one after the other.
/// <see cref="Write"/> and <see cref="Open"/> are each other's mirror.
/// </summary>
public sealed class BundleFile
{
    /// <summary>Raise it when the stored form of bundles or of any asset changes.</summary>
    public const int Version = 1;

    const uint Mark = 'Z' | 'Q' << 8 | 'B' << 16 | ('0' + Version) << 24;

    readonly Func<Stream> source;
    readonly long dataStart;

    BundleFile(Func<Stream> source)
    {
        this.source = source;
        using var stream = source();
        var start = stream.Position;
        using var reader = new BinaryReader(stream, Encoding.UTF8);
        if (reader.ReadUInt32() != Mark)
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

    /// <param name="offset">Bytes in front of the bundle that do not belong to it.</param>
    public static BundleFile Open(string path, long offset = 0) => new(() =>
    {
        var stream = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.Read | FileShare.Delete);
        stream.Position = offset;
        return stream;
    });

    public static BundleFile Open(byte[] bytes) => new(() => new MemoryStream(bytes, writable: false));

    /// <param name="source">Opens the bundle anew for every asset that is read.</param>
    public static BundleFile Open(Func<Stream> source) => new(source);

    public static void Write(Stream stream, string name, IReadOnlyList<(string Kind, string Name, byte[] Bytes)> assets)
    {
        using var writer = new BinaryWriter(stream, Encoding.UTF8, leaveOpen: true);
        writer.Write(Mark);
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
