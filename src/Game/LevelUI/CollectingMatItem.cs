using Zoqa.Engine.UI;

namespace Zoqa.LevelUI;

/// <summary>An ingredient of a drink, marked when the player has not met it before.</summary>
public sealed class CollectingMatItem(int id, bool isNew) : BaseItem
{
    protected override void Awake()
    {
        (Get<Image>("MilkBgImage").Sprite, Get<Image>("MilkItemImage").Sprite) = (CardFace.Of(id).Chip, CardFace.Of(id).Icon);
        Get("NewMat").SetActive(isNew);
    }
}
