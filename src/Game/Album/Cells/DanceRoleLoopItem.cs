using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.Album;

/// <summary>A dancer on a little stage, which pays once; the curtain is down until the dancer belongs to the player, and says where to find him.</summary>
public sealed class DanceRoleLoopItem : LoopBaseItem<BrandsConfig>
{
    /// <summary>What a dancer says stands over his head.</summary>
    const float Head = 84;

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
            Transform.Say(Lang.Text("PersonalInfo_Get09"));
        else if (Transform.Claim(dancer))
        {
            coinNode.SetActive(false);
            GetComponent<Animation>()!.Play();
        }
        else
            Transform.Say(Lang.Text("GetItemUI_dancer"), Head);
    });
}
