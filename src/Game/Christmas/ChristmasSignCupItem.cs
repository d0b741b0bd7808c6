using Zoqa.Engine.UI;

namespace Zoqa.Christmas;

/// <summary>A sock on the mantelpiece. Its picture tells which one it is.</summary>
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
