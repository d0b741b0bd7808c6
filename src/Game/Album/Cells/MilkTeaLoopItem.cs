using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Album;

/// <summary>
/// A drink in a simple grid or on the card of a fair. The first tap gives the player coins, and further taps open its
/// description. If the list has a <see cref="MilkTeaScrollView.Pick"/>, a tap only picks the drink.
/// </summary>
public sealed class MilkTeaLoopItem : LoopBaseItem<MilkTeaConfig>
{
    MilkTeaConfig drink = new();

    public Text nameText { get; set; } = null!;

    public GameObject unlockNode { get; set; } = null!;

    public Image milkTeaIcon { get; set; } = null!;

    /// <summary>The silhouette of a drink that the player does not know.</summary>
    public Image lockNode { get; set; } = null!;

    public GameObject coinNode { get; set; } = null!;

    public Button itemBtn { get; set; } = null!;

    public override void Init(MilkTeaConfig config)
    {
        drink = config;
        nameText.SetLang(drink.name);
        var isKnown = IllustrateControl.I.IsUnlockMilkTeaById(drink.id);
        unlockNode.SetActive(isKnown);
        milkTeaIcon.GameObject.SetActive(isKnown);
        lockNode.GameObject.SetActive(!isKnown);
        coinNode.SetActive(isKnown && !IllustrateControl.I.IsClaimMilkTeaRewardById(drink.id));
        (isKnown ? milkTeaIcon : lockNode).ShowDrink(drink.imgName);
    }

    protected override void Awake() => itemBtn.AddClick(() =>
    {
        if ((referenceScrollView as MilkTeaScrollView)?.Pick is { } pick)
            pick(drink);
        else if (AlbumPay.Claim(drink, from: Transform))
            coinNode.SetActive(false);
        else if (IllustrateControl.I.IsUnlockMilkTeaById(drink.id))
            Screens.Show<MilkTeaIllustrateDetailUI>(drink);
    });
}
