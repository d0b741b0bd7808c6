using Zoqa.Engine;
using Zoqa.Engine.Drawing;

namespace Zoqa.Party;

/// <summary>An ingredient on the menu of the party's cup, with a tick when the cup has it.</summary>
public sealed class FunItemMono : Component
{
    public SpriteRenderer iconBG { get; set; } = null!;

    public SpriteRenderer icon { get; set; } = null!;

    public GameObject comFlg { get; set; } = null!;

    public void SetData(int ingredient)
    {
        icon.Sprite = CardFace.Of(ingredient).Icon;
        if (Tables.dicFormulation.GetValueOrDefault(ingredient)?.boardColor is [var red, var green, var blue, ..])
            iconBG.Color = new(red / 255f, green / 255f, blue / 255f);
    }
}
