using System.Numerics;
using Zoqa.Engine.Assets;

namespace Zoqa.Board;

/// <summary>Where the parts of each guest lie, in layout units upwards from where he stands. The content build measures his drawing.</summary>
public sealed class CharacterInfoSO
{
    /// <summary>The highest point of hair, hat or ears; the middle of the head; its lower edge.</summary>
    public const string Top = "top", Head = "head", Chin = "chin";

    static CharacterInfoSO? known;

    public static CharacterInfoSO I => known ??=
        BundleStore.Content.Open(AssetPath.Bundle(nameof(CharacterInfoSO)))?.Load<TextAsset>(nameof(CharacterInfoSO)) is { } asset ? Json.ToObject<CharacterInfoSO>(asset.Text) ?? new() : new();

    public List<Info> infos = [];

    /// <param name="characterName">As his pictures are called.</param>
    public bool TryGetLocalPos(string characterName, string partName, out Vector2 position)
    {
        position = default;
        if (infos.Find(info => info.name == characterName) is { } info)
            return info.dic_layPos.TryGetValue(partName, out position);
        CLog.Warning("角色信息为空", characterName);
        return false;
    }

    /// <summary>The same in units of the world; where nobody knows it, where he stands.</summary>
    public static Vector3 PlaceOf(string characterName, string partName)
    {
        I.TryGetLocalPos(characterName, partName, out var place);
        return new(place / Sprite.PixelsPerUnit, 0);
    }

    public sealed class Info
    {
        public string name = "";
        public Dictionary<string, Vector2> dic_layPos = [];
    }
}
