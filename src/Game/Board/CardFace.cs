using Zoqa.Engine;
using Zoqa.Engine.Assets;

namespace Zoqa.Board;

/// <summary>The pictures of a card: its ground in the colour of the ingredient, and the ingredient.</summary>
/// <param name="Edge">As much of the ground as can be seen below another card, round corners included.</param>
/// <param name="Name">The key of the ingredient's name.</param>
/// <param name="Ink">Can be read on the ground.</param>
public sealed record CardFace(Sprite Ground, Sprite Edge, Sprite Icon, Sprite Chip, string Name, Color Ink)
{
    const float EdgeHeight = 37;
    const string Atlas = "formulationIcon/";

    static readonly Dictionary<int, CardFace> known = [];

    public static CardFace Of(int id)
    {
        if (known.TryGetValue(id, out var face))
            return face;
        if (!ConfigMgr.Instance.dicFormulation.TryGetValue(id, out var row))
            CLog.Warning($"不存在id为{id}的配料");
        var name = Atlas + row?.imgName;
        var ground = BundleStore.Content.Sprite(name + "_di");
        return known[id] = new(ground, ground.LowerEdge(EdgeHeight), BundleStore.Content.Sprite(name), BundleStore.Content.Sprite(name + "_chip"),
            row?.name ?? "", row?.texColor is [var red, var green, var blue] ? new(red / 255f, green / 255f, blue / 255f) : Color.White);
    }
}
