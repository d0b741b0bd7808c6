using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.Album;

/// <summary>
/// A dancer on a small stage. The curtain is closed until the player has the dancer. The first tap then gives the player coins.
/// </summary>
public sealed class DanceRoleLoopItem : LoopBaseItem<BrandsConfig>
{
    /// <summary>Distance of a speech bubble above the centre of the cell.</summary>
    const float BubbleHeight = 84;

    BrandsConfig dancer = new();

    public Text nameText { get; set; } = null!;

    public GameObject unlockNode { get; set; } = null!;

    public GameObject lockNode { get; set; } = null!;

    public GameObject coinNode { get; set; } = null!;

    public DanceRoleMono role { get; set; } = null!;

    public Button itemBtn { get; set; } = null!;

    public override void Init(BrandsConfig config)
    {
        dancer = config;
        nameText.SetLang(dancer.name);
        var isKnown = IllustrateControl.IsUnlockRole(dancer.id);
        unlockNode.SetActive(isKnown);
        lockNode.SetActive(!isKnown);
        coinNode.SetActive(isKnown && !IllustrateControl.I.IsClaimRoleRewardById(dancer.id));
        if (isKnown)
            role.SetData(dancer.id);
        else
            role.Recycle();
    }

    protected override void Awake() => itemBtn.AddClick(() =>
    {
        if (!IllustrateControl.IsUnlockRole(dancer.id))
            Transform.ShowBubble(Lang.Text("PersonalInfo_Get09"));
        else if (AlbumPay.Claim(dancer, from: Transform))
        {
            coinNode.SetActive(false);
            GetComponent<Animation>()!.Play();
        }
        else
            Transform.ShowBubble(Lang.Text("GetItemUI_dancer"), BubbleHeight);
    });
}
