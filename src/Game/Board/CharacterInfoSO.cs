using System.Numerics;
using Zoqa.Engine.Assets;

namespace Zoqa.Board;

/// <summary>
/// Positions in the guests' pictures, in layout units from the point where the guest stands. The content build measures them.
/// </summary>
public sealed class CharacterInfoSO
{
    /// <summary>Names of positions: the highest point of hair, hat or ears, the centre of the head, and its lower edge.</summary>
    public const string Top = "top", Head = "head", Chin = "chin";

    static readonly ContentCache<CharacterInfoSO> loaded = new(static () => Load() ?? new());

    public static CharacterInfoSO I => loaded.Value;

    public List<Info> infos = [];

    /// <summary>Finds a position in a guest's picture.</summary>
    /// <param name="characterName">The name of the guest's picture.</param>
    public bool TryGetLocalPos(string characterName, string partName, out Vector2 position)
    {
        position = default;
        if (infos.Find(info => info.name == characterName) is { } info)
            return info.dic_layPos.TryGetValue(partName, out position);
        CLog.Warning("角色信息为空", characterName);
        return false;
    }

    /// <summary>Returns a position in a guest's picture in world units, or zero if it is unknown.</summary>
    public static Vector3 PlaceOf(string characterName, string partName)
    {
        I.TryGetLocalPos(characterName, partName, out var place);
        return new(place / Sprite.PixelsPerUnit, 0);
    }

    static CharacterInfoSO? Load()
    {
        var bundle = BundleStore.Content.Open(AssetPath.Bundle(nameof(CharacterInfoSO)));
        return bundle?.Load<TextAsset>(nameof(CharacterInfoSO)) is { } asset ? Json.ToObject<CharacterInfoSO>(asset.Text) : null;
    }

    /// <summary>The positions in one picture, by their names.</summary>
    public sealed class Info
    {
        public string name = "";
        public Dictionary<string, Vector2> dic_layPos = [];
    }
}
