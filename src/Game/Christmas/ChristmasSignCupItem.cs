using Zoqa.Engine.Motion;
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
        var joy = gameObject.GetComponent<Animation>()!;
        joy.Stop();
        if (!isChosen)
            return;
        joy.Play("zoqa_sign_select_christmas");
        transform.SetAsLastSibling();
    }
}
