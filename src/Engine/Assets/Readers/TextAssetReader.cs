/*
 * Keeps the bytes of a text asset unchanged; TextAsset decodes them on demand.
 */
namespace Zoqa.Engine.Assets;

sealed class TextAssetReader() : AssetReader("text", typeof(TextAsset))
{
    public override object Read(AssetData data) => new TextAsset(data.Name, data.ReadAll());

    public override object Placeholder(string name) => new TextAsset(name, []);
}
