using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.Motion;
using Zoqa.Engine.Typography;

namespace Zoqa.Rooftop;

/// <summary>What a guest of the roof says: ten cards of a kind for a drink, or a tower for a taller one.</summary>
public sealed class StackOrder : Component
{
    const string Drinks = "Textures/MilkTeaRes/";
    const float PopTime = 0.25f;

    /// <summary>How large it gets when it is asked for, how soon, and for how long. Then it lies before all towers.</summary>
    const float NearSize = 1.2f, NearTime = AnimatioinConst.ScaleAniTime, TimeToRead = 2;
    const int Nearer = 50000;

    readonly List<Renderer> pictures = [];
    bool isNear;

    public Transform animationTrans { get; set; } = null!;

    public GameObject normalBubbleNode { get; set; } = null!;

    public GameObject normalBubbleNode_Fun { get; set; } = null!;

    public GameObject stackBubbleNode { get; set; } = null!;

    public TextRenderer normalOrderInfoText { get; set; } = null!;

    public TextRenderer stackOrderInfoText { get; set; } = null!;

    public SpriteRenderer normalMilkTeaIcon { get; set; } = null!;

    public SpriteRenderer stackMilkTeaIcon { get; set; } = null!;

    public SpriteRenderer normalFunIconBG { get; set; } = null!;

    public SpriteRenderer normalFunIcon { get; set; } = null!;

    /// <summary>The number of a tower jumps when one was not tall enough.</summary>
    public Animation height { get; set; } = null!;

    static ConfigMgr Tables => ConfigMgr.Instance;

    protected override void Awake() => GameObject.GetComponentsInChildren(pictures, includeInactive: true);

    public void Init(StackCustomerData guest)
    {
        animationTrans.LocalScale = default;
        normalBubbleNode.SetActive(!guest.WantsTower);
        stackBubbleNode.SetActive(guest.WantsTower);
        if (guest.WantsTower)
            stackMilkTeaIcon.Sprite = BundleStore.Content.Sprite(Drinks + Tables.GetStackMilkTeaConfigByID(guest.milkId)?.imgName);
        else
            normalMilkTeaIcon.Sprite = BundleStore.Content.Sprite(Drinks + Tables.GetTypeMilkImageWithTypeID(guest.milkId));
        stackOrderInfoText.Value = Lang.Text(LangKeyConst.StackOrder) + guest.needCount;
        normalOrderInfoText.Value = Lang.Text(LangKeyConst.StackAnyOrder) + guest.needCount;
        ShowCollected(guest.WantsTower, 0);
    }

    /// <summary>Who has begun to collect a kind wants more of it.</summary>
    public void ShowCollected(bool wantsTower, int card)
    {
        normalOrderInfoText.GameObject.SetActive(!wantsTower && card == 0);
        normalBubbleNode_Fun.SetActive(card > 0);
        if (card == 0)
            return;
        normalFunIcon.Sprite = CardFace.Of(card).Icon;
        if (Tables.dicFormulation.GetValueOrDefault(card)?.boardColor is [var red, var green, var blue])
            normalFunIconBG.Color = new(red / 255f, green / 255f, blue / 255f);
    }

    public void AskForTaller() => height.Play();

    public Tween AppearAni() => animationTrans.ScaleTo(1, PopTime).Eased(Ease.OutBack);

    public Tween DisAppear()
    {
        Tween.KillAll(this);
        ComeNear(false);
        return animationTrans.ScaleTo(0, PopTime).Eased(Ease.InBack);
    }

    /// <summary>Comes to the front for a while, to be read.</summary>
    public void ShowNormalBubbleAnim()
    {
        Tween.KillAll(this);
        ComeNear(true);
        animationTrans.ScaleTo(NearSize, NearTime).OwnedBy(this);
        Tween.Call(TimeToRead, () => animationTrans.ScaleTo(1, NearTime).OwnedBy(this).OnComplete(() => ComeNear(false))).OwnedBy(this);
    }

    void ComeNear(bool near)
    {
        if (isNear == near)
            return;
        isNear = near;
        foreach (var picture in pictures)
            picture.SortingOrder += near ? Nearer : -Nearer;
    }
}
