using System.Text;
using System.Text.Json.Serialization;

namespace GameFrame;

/// <summary>Describes all bundles that are open at one moment, to find out what uses the memory.</summary>
public sealed class DebugReport
{
    public List<DebugProviderInfo> ProviderInfos { get; set; } = [];

    public int FrameCount { get; set; }

    public int BundleCount { get; set; }

    public int AssetCount { get; set; }

    public static byte[] Serialize(DebugReport report) => Encoding.UTF8.GetBytes(Json.ToJson(report));

    public static DebugReport? Deserialize(byte[] bytes) => Json.ToObject<DebugReport>(Utility.Converter.GetStringFromBytes(bytes));
}

/// <summary>Describes an open bundle. Sorted by name.</summary>
public sealed class DebugProviderInfo : IComparable<DebugProviderInfo>
{
    public string BundleName { get; set; } = "";

    public int DependCount { get; set; }

    /// <summary>Time at which the bundle was opened, in seconds since the start.</summary>
    public string SpawnTime { get; set; } = "";

    public int RefCount { get; set; }

    public int Status { get; set; }

    [JsonIgnore]
    public List<DependBundle> DependBundleInfos { get; set; } = [];

    public int CompareTo(DebugProviderInfo? other) => string.CompareOrdinal(BundleName, other?.BundleName);
}

/// <summary>Describes a dependency of a bundle.</summary>
/// <param name="Status">5 if the bundle is not open, otherwise 0.</param>
public sealed record DependBundle(string BundleName, int RefCount, int Status);
