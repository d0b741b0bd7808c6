/*
 * Turns the bytes of an asset into a T through a reader, and logs the mistakes that the reader has
 * collected instead of failing on them.
 */
using System.Text;
using Zoqa.Engine.Assets;

namespace Zoqa.Engine.Templates;

/// <summary>Reads assets that bundles store as XML, such as templates and clips.</summary>
sealed class MarkupAssets<T>(string kind, Func<AssetData, MarkupReader<T>> open, Func<string, T> placeholder)
    : AssetReader(kind, typeof(T)) where T : class
{
    public override object Read(AssetData data)
    {
        // Problems add up within a reader, so each asset needs its own.
        var reader = open(data);
        var asset = reader.Read(Encoding.UTF8.GetString(data.ReadAll()));
        foreach (var (line, message) in reader.Problems)
            Log.Error($"{typeof(T).Name} '{data.Name}', line {line}: {message}");
        return asset;
    }

    public override object Placeholder(string name) => placeholder(name);
}
