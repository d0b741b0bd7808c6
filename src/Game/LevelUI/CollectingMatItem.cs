using Zoqa.Engine.UI;

namespace Zoqa.LevelUI;

/// <summary>An ingredient of a drink, marked if it is new to the player.</summary>
public sealed class CollectingMatItem(int id, bool isNew) : BaseItem
{
    protected override void Awake()
    {
        Get<Image>("MilkBgImage").Sprite = CardFace.Of(id).Chip;
        Get<Image>("MilkItemImage").Sprite = CardFace.Of(id).Icon;
        Get("NewMat").SetActive(isNew);
    }
}
