using Zoqa.Engine;
using Zoqa.Engine.Assets;

namespace Zoqa.Board;

/// <summary>How the cards of an ingredient look.</summary>
/// <param name="Ground">The background, in the colour of the ingredient.</param>
/// <param name="Edge">The lower edge of the background, which is all that is visible below another card.</param>
/// <param name="Icon">The ingredient.</param>
/// <param name="Chip">The background of the ingredient where it is shown without a card, such as in an order.</param>
/// <param name="Name">The text key of the ingredient's name.</param>
/// <param name="Ink">A text colour that is readable on the background.</param>
public sealed record CardFace(Sprite Ground, Sprite Edge, Sprite Icon, Sprite Chip, string Name, Color Ink)
{
    const float EdgeHeight = 37;
    const string Atlas = "formulationIcon/";

    static readonly ContentCache<Dictionary<int, CardFace>> faces = new(static () => []);

    public static CardFace Of(int id)
    {
        if (faces.Value.TryGetValue(id, out var face))
            return face;
        if (!Tables.dicFormulation.TryGetValue(id, out var row))
            CLog.Warning($"不存在id为{id}的配料");
        var name = Atlas + row?.imgName;
        var ground = BundleStore.Content.Sprite(name + "_di");
        var icon = BundleStore.Content.Sprite(name);
        var chip = BundleStore.Content.Sprite(name + "_chip");
        var ink = row?.texColor is [var red, var green, var blue] ? new(red / 255f, green / 255f, blue / 255f) : Color.White;
        face = new(ground, ground.LowerEdge(EdgeHeight), icon, chip, row?.name ?? "", ink);
        faces.Value.Add(id, face);
        return face;
    }
}
