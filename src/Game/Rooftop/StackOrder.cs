using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.Motion;
using Zoqa.Engine.Typography;

namespace Zoqa.Rooftop;

/// <summary>The speech bubble of a guest, with the order: ten cards of an ingredient, or a tower.</summary>
public sealed class StackOrder : Component, IUILang
{
    const string Drinks = "Textures/MilkTeaRes/";
    const float PopTime = 0.25f;

    /// <summary>
    /// The scale of the enlarged bubble, the seconds in which it grows, and the seconds until it shrinks again.
    /// </summary>
    const float NearSize = 1.2f, NearTime = AnimatioinConst.ScaleAniTime, TimeToRead = 2;

    /// <summary>Number added to the sorting orders of the enlarged bubble, so that no tower covers it.</summary>
    const int OrderInFront = 50000;

    readonly List<Renderer> pictures = [];
    StackCustomerData guest = new();
    bool isInFront;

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

    /// <summary>The height of the ordered tower. It is animated when the player offers a tower that is too small.</summary>
    public Animation height { get; set; } = null!;

    protected override void Awake() => GameObject.GetComponentsInChildren(pictures, includeInactive: true);

    public void Init(StackCustomerData guest)
    {
        this.guest = guest;
        animationTrans.LocalScale = default;
        normalBubbleNode.SetActive(!guest.WantsTower);
        stackBubbleNode.SetActive(guest.WantsTower);
        if (guest.WantsTower)
            stackMilkTeaIcon.Sprite = BundleStore.Content.Sprite(Drinks + Tables.GetStackMilkTeaConfigByID(guest.milkId)?.imgName);
        else
            normalMilkTeaIcon.Sprite = BundleStore.Content.Sprite(Drinks + Tables.GetTypeMilkImageWithTypeID(guest.milkId));
        Refresh();
        ShowCollected(0);
    }

    /// <summary>Shows the order in the player's language.</summary>
    public void Refresh()
    {
        stackOrderInfoText.Value = Lang.Text(LangKeyConst.StackOrder) + guest.needCount;
        normalOrderInfoText.Value = Lang.Text(LangKeyConst.StackAnyOrder) + guest.needCount;
    }

    /// <summary>Shows the ingredient that the guest has begun to collect, or 0 for any. Does not change the order for a tower.</summary>
    public void ShowCollected(int card)
    {
        normalOrderInfoText.GameObject.SetActive(!guest.WantsTower && card == 0);
        normalBubbleNode_Fun.SetActive(!guest.WantsTower && card > 0);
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
        MoveToFront(false);
        return animationTrans.ScaleTo(0, PopTime).Eased(Ease.InBack);
    }

    /// <summary>Enlarges the bubble for a while, in front of everything else, so that the player can read it.</summary>
    public void ShowNormalBubbleAnim()
    {
        Tween.KillAll(this);
        MoveToFront(true);
        animationTrans.ScaleTo(NearSize, NearTime).OwnedBy(this);
        Tween.Call(TimeToRead, () => animationTrans.ScaleTo(1, NearTime).OwnedBy(this).OnComplete(() => MoveToFront(false))).OwnedBy(this);
    }

    void MoveToFront(bool inFront)
    {
        if (isInFront == inFront)
            return;
        isInFront = inFront;
        foreach (var picture in pictures)
            picture.SortingOrder += inFront ? OrderInFront : -OrderInFront;
    }
}
