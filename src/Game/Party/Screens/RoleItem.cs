/*
 * Hands the brand to the dancer's own component, tints an image while the Christmas topic is on,
 * and places the item relative to its anchor.
 */
using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Party;

/// <summary>A dancer on a small stage.</summary>
public sealed class RoleItem : BaseItem
{
    static readonly Color icy = Color.Parse("#E6EBEF");

    public void SetData(int brand, Vector2 place)
    {
        Get<DanceRoleMono>("objDanceRoleMono").SetData(brand);
        if (ChristmasActControl.I.IsNeedShowChristmasTopic)
            Get<Image>("imgD").Color = icy;
        rectTransform.AnchoredPosition = place;
    }
}
