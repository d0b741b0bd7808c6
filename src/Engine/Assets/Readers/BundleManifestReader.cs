/*
 * Stores the list of bundles in a manifest as UTF-8 JSON and wraps it again on reading.
 */
using System.Text.Json;

namespace Zoqa.Engine.Assets;

public sealed class BundleManifestReader() : AssetReader("manifest", typeof(BundleManifest))
{
    public static byte[] Write(BundleManifest manifest) => JsonSerializer.SerializeToUtf8Bytes(manifest.Bundles);

    /// <summary>
    /// Deserialize returns null only for the JSON literal null; an empty list is accepted.
    /// </summary>
    public override object Read(AssetData data) =>
        new BundleManifest(JsonSerializer.Deserialize<List<BundleInfo>>(data.ReadAll()) ?? throw new InvalidDataException("it is empty"));

    public override object Placeholder(string name) => new BundleManifest([]);
}
