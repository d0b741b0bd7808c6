using Zoqa.Engine.Assets;

namespace Zoqa.Board;

/// <summary>The pictures of a card: its ground in the colour of the ingredient, and the ingredient.</summary>
public sealed record CardFace(Sprite Ground, Sprite Icon, Sprite Chip)
{
    const string Atlas = "formulationIcon/";

    static readonly Dictionary<int, CardFace> known = [];

    public static CardFace Of(int id)
    {
        if (known.TryGetValue(id, out var face))
            return face;
        if (!ConfigMgr.Instance.dicFormulation.TryGetValue(id, out var row))
            CLog.Warning($"不存在id为{id}的配料");
        var name = Atlas + row?.imgName;
        return known[id] = new(BundleStore.Content.Sprite(name + "_di"), BundleStore.Content.Sprite(name), BundleStore.Content.Sprite(name + "_chip"));
    }
}
