using Zoqa.Engine.UI;

namespace Zoqa.Christmas;

/// <summary>A sock on the mantelpiece. The name of its picture identifies it.</summary>
public sealed class ChristmasSignCupItem : FestivalCupItem
{
    public Image Cup => Get<Image>("imgCup");

    public string Name => Cup.Sprite!.Name;

    public override void Choose(bool isChosen)
    {
        base.Choose(isChosen);
        if (isChosen)
            transform.SetAsLastSibling();
    }
}
