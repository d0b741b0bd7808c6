using System.Numerics;

namespace Zoqa.Party;

/// <summary>A dancer on a little stage of its own.</summary>
public sealed class RoleItem : BaseItem
{
    public void SetData(int brand, Vector2 place)
    {
        Get<DanceRoleMono>("objDanceRoleMono").SetData(brand);
        rectTransform.AnchoredPosition = place;
    }
}
