using Zoqa.Engine.Assets;

namespace GameFrame;

/// <summary>The sprites of an atlas for those who set them by name.</summary>
public sealed class Atlas(SpriteAtlas sprites)
{
    public string GetAtlasName => sprites.Name;

    public Sprite? GetSprite(string name)
    {
        var sprite = sprites.Find(name);
        if (sprite == null)
            CLog.Warning($"Atlas:{GetAtlasName} no find Sprite:{name}");
        return sprite;
    }
}

/// <summary>The asset holds nothing by itself: the sprites are those of the engine's atlas of the same name.</summary>
sealed class AtlasReader() : AssetReader("atlas", typeof(Atlas))
{
    public override object Read(AssetData data) => new Atlas(data.Store.Load<SpriteAtlas>(AssetPath.Atlas(data.Name)));

    public override object Placeholder(string name) => new Atlas(new(name, [], []));
}
