using System.Text;
using System.Text.Json.Serialization;

namespace GameFrame;

/// <summary>All open bundles at one moment, for people who look for what fills the memory.</summary>
public sealed class DebugReport
{
    public List<DebugProviderInfo> ProviderInfos { get; set; } = [];

    public int FrameCount { get; set; }

    public int BundleCount { get; set; }

    public int AssetCount { get; set; }

    public static byte[] Serialize(DebugReport report) => Encoding.UTF8.GetBytes(Json.ToJson(report));

    public static DebugReport? Deserialize(byte[] bytes) => Json.ToObject<DebugReport>(Utility.Converter.GetStringFromBytes(bytes));
}

/// <summary>An open bundle; sorted by its name.</summary>
public sealed class DebugProviderInfo : IComparable<DebugProviderInfo>
{
    public string BundleName { get; set; } = "";

    public int DependCount { get; set; }

    /// <summary>When it was opened, in seconds since the start.</summary>
    public string SpawnTime { get; set; } = "";

    public int RefCount { get; set; }

    public int Status { get; set; }

    [JsonIgnore]
    public List<DependBundle> DependBundleInfos { get; set; } = [];

    public int CompareTo(DebugProviderInfo? other) => string.CompareOrdinal(BundleName, other?.BundleName);
}

/// <summary>A bundle that another one refers to.</summary>
/// <param name="Status">5 when it is not open, else 0.</param>
public sealed record DependBundle(string BundleName, int RefCount, int Status);
