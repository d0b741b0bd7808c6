using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.LevelUI;

/// <summary>
/// The speech bubble of a guest, with the drink, the ingredients that it still needs and a button for another order.
/// </summary>
public sealed class MainFunOrderItem : BaseItem
{
    const float IngredientSpacing = 76;

    /// <summary>
    /// Seconds within which a second tap has to confirm the change of a started order, because its delivered ingredients are
    /// lost.
    /// </summary>
    const float TimeToConfirm = 4;

    /// <summary>Scale of the ingredients if the guest accepts any, which leaves room for the text below them.</summary>
    const float ScaleAboveText = 0.76f;
    static readonly Vector2 aboveText = new(54, 34);

    /// <summary>
    /// The animations of the bubble for one, two and more missing ingredients. None is longer than <see cref="GrowTime"/>.
    /// </summary>
    static readonly string[] bubbleClips = ["wish-1", "wish-2", "wish-many"];
    const float GrowTime = 0.22f;

    static readonly Color normalTipColor = Color.Parse("#C28650"), specialTipColor = Color.Parse("#A185B4");

    readonly materialMeshItem[] materials = [new(), new(), new(), new()];
    Transform objScale = null!;
    RectTransform materialsGroup = null!;
    Animation bubble = null!, objRefreshBtn = null!;
    Image milkImage = null!;
    ServedDrink served = null!;
    GameObject FreeFreshBtn = null!, objVideoFreshBtn = null!, imgSpecialOrder = null!;
    GameObject askBtn = null!, sureTip = null!;
    double askedUntil;
    Text anyMaterialTip = null!;

    /// <summary>Index of the guest's seat, from 0.</summary>
    public int index { get; private set; }

    /// <summary>Whether the bubble shows that the guest accepts any ingredients.</summary>
    public bool AsksForAny => anyMaterialTip.GameObject.ActiveInHierarchy;

    static LevelModel Level => GameControl.I!.Level;

    BoxInfo Seat => Level.Boxes[BoxControl.BoxOfOrder(index)];

    MilkTeaProData? Order => Level.Orders.ElementAtOrDefault(index);

    protected override void InitializeComponent()
    {
        objScale = Get("objScale").Transform;
        bubble = Get<Animation>("obj");
        milkImage = Get<Image>("milkImage");
        materialsGroup = Get("materialsGroup").RectTransform;
        anyMaterialTip = Get<Text>("anyMaterialTip");
        imgSpecialOrder = Get("imgSpecialOrder");
        served = Get<ServedDrink>("served");
        for (var i = 0; i < materials.Length; i++)
            materials[i].InstantiateNoNewItem(Get("material" + i));
        objRefreshBtn = Get<Animation>("objRefreshBtn");
        FreeFreshBtn = Get("FreeFreshBtn");
        objVideoFreshBtn = Get("objVideoFreshBtn");
        askBtn = Get("askBtn");
        sureTip = Get("sureTip");
        bubble.AddClick(OnTouched);
        Get<Button>("askBtn").AddClick(AskAboutRefresh);
        Get<Button>("FreeFreshBtn").AddClick(OnFreeRefreshClick);
        var video = Get<UIVideoBtn>("VideoFreshBtn");
        video.AddVideoBtnEvent(isReady => Seat.canPutCard = !isReady);
        video.AddVideoPlayCallBack(OnRefreshVideoResult);
    }

    public void SetData(int slot)
    {
        index = slot;
        bubble.GameObject.SetActive(false);
        served.GameObject.SetActive(false);
        Get<UIVideoBtn>("VideoFreshBtn").ResetVideoBtnData(LevelModelChangeCtrl.I.Current.Kind.Videos.RefreshOrder);
    }

    /// <summary>Moves the bubble above its guest.</summary>
    public void SetMaterialMeshItemParentPos(float x, float scale)
    {
        rectTransform.AnchoredPosition = new(x, 0);
        objScale.LocalScale = new(scale);
    }

    /// <summary>
    /// Shows the button for another order while the seat is empty and no card is moving there. The first change in a level is
    /// free. On a full board the button is animated, because it is often the only way to continue.
    /// </summary>
    public void RefreshRefreshOrderBtnShow(Box seat)
    {
        var isUntouched = Seat is { canPutCard: true, TopCard: 0 } && seat.AllCardIsWaitMove();
        objRefreshBtn.GameObject.SetActive(isUntouched && ITutorial.Current.ShowsShop && !PropControl.I.ItemIsUsing);
        if (GameControl.I!.IsFull && objRefreshBtn is { GameObject.ActiveSelf: true, IsPlaying: false })
            objRefreshBtn.Play();
        FreeFreshBtn.SetActive(!Level.HasUsedFreeRefresh);
        objVideoFreshBtn.SetActive(Level.HasUsedFreeRefresh);
        var isAsking = Time.RealNow < askedUntil;
        askBtn.SetActive(!isAsking && Order is { comFormulationIDs.Count: > 0 });
        sureTip.SetActive(isAsking);
    }

    /// <summary>Opens the bubble with the order of a guest who has arrived, or closes it because the guest leaves.</summary>
    public void FreshMaterialAnimation(bool show)
    {
        if (show)
        {
            askedUntil = 0;
            ReloadOrderContent();
            if (!bubble.GameObject.ActiveSelf && !ILevelScreen.Current.IsOutOfSight)
                AudioControl.I.PlayAudio(AudioDefine.neworder);
            bubble.GameObject.SetActive(true);
        }
        if (bubble.GameObject.ActiveSelf)
            bubble.Play(show ? "zoqa_eff_Qipao01" : "zoqa_eff_Qipao02");
    }

    /// <summary>Removes a delivered ingredient from the bubble, and serves the drink after the last one.</summary>
    public void RefreshMaterialMeshItemState(Delivery delivery)
    {
        var order = delivery.Order;
        var id = delivery.Card;
        if (delivery.CompletesOrder)
        {
            bubble.Play("bubble-give");
            if (!ITutorial.Current.Serve(delivery, Take))
                served.Serve(milkImage.Sprite!, Take);
        }
        ShowNeeded(order);
        Array.Find(materials, material => material.funid == (order.IsAny ? materialMeshItem.Any : id))?.Leave(() => LayOut(false));

        void Take() => GameControl.I?.customers.At(index)?.Take(milkImage.Sprite!);
    }

    /// <summary>
    /// Called when the player has offered cards that do not fit. If the order needs them later, a tip says how many cards of the
    /// current ingredient are still missing.
    /// </summary>
    public void Refuse(int card)
    {
        PointOut();
        if (Seat.TopCard > 0 && Order?.Needs(card) == true)
            ILevelScreen.Current.ShowTip("Tip_First", Lang.Text(CardFace.Of(Seat.TopCard).Name), BoardRules.GroupSize - Seat.CardIDs.Count);
    }

    /// <summary>Draws attention to the ingredients that the guest takes now.</summary>
    public void PointOut()
    {
        foreach (var material in materials)
            if (Seat.TopCard == 0 || Seat.TopCard == material.funid)
                material.Hop();
    }

    /// <summary>
    /// Moves the raised cards to the seat. If none are raised, explains a golden bubble or an order for any ingredients.
    /// </summary>
    void OnTouched()
    {
        if (GameControl.I!.Raised != null)
        {
            GameControl.I.ClickBox(BoxControl.BoxOfOrder(index));
            return;
        }
        if (BonusOf(Order) is > 0 and var bonus)
            ILevelScreen.Current.ShowTip("Tip_Generous", bonus);
        else if (Order is { IsAny: true })
            ILevelScreen.Current.ShowTip("Tip_Any", BoardRules.GroupSize);
    }

    void AskAboutRefresh()
    {
        askedUntil = Time.RealNow + TimeToConfirm;
        Get<Text>("texSure").SetLang("mainLevelPlayUI_sure");
    }

    void OnFreeRefreshClick()
    {
        Level.HasUsedFreeRefresh = true;
        RefreshOrder();
    }

    void OnRefreshVideoResult(bool success)
    {
        Seat.canPutCard = true;
        if (success)
            RefreshOrder();
    }

    /// <summary>Replaces the order, and the guest with it.</summary>
    void RefreshOrder()
    {
        Seat.canPutCard = false;
        Level.RandomOrderInfo(index, true);
        MsgDispatcher.SendMessage(GlobalEventType.StartNextOrderRefresh, index);
    }

    void ReloadOrderContent()
    {
        if (Order is not { } order)
            return;
        if (LevelModelChangeCtrl.I.GetMilkImgName(order.id) is not "" and var drink)
            milkImage.ShowDrink(drink);
        RefreshSpecialOrderShow(order);
        ShowNeeded(order);
        int[] missing = order.IsAny
            ? [.. Enumerable.Repeat(materialMeshItem.Any, order.needForNum - order.comFormulationIDs.Count)]
            : [.. order.Recipe.Except(order.comFormulationIDs)];
        for (var i = 0; i < materials.Length; i++)
            materials[i].SetData(missing.ElementAtOrDefault(i));
        LayOut(true);
    }

    /// <summary>Shows the number of missing ingredients, if the guest accepts any.</summary>
    void ShowNeeded(MilkTeaProData order)
    {
        var needed = order.IsAny ? order.needForNum - order.comFormulationIDs.Count : 0;
        anyMaterialTip.GameObject.SetActive(needed > 0);
        anyMaterialTip.SetLang(needed == 1 ? "mainLevelPlayUI_lastMaterialTip" : "mainLevelPlayUI_materialTip", needed);
    }

    /// <summary>Marks guests who accept any ingredients, and those who pay more.</summary>
    void RefreshSpecialOrderShow(MilkTeaProData order)
    {
        var special = Level.IsSpecial(order.characterID);
        var bonus = BonusOf(order);
        imgSpecialOrder.SetActive(special && order.IsAny);
        anyMaterialTip.Color = special ? specialTipColor : normalTipColor;
        bubble.GameObject.GetComponent<Image>()!.Sprite = BundleStore.Content.Sprite(bonus > 0 ? "ui/bubble-gold" : "ui/bubble");
        Get("specialCoinOrderFlg").SetActive(bonus > 0);
        Get<Text>("texOrderCoinSp").Value = $"+{bonus}%";
    }

    /// <summary>Percentage that a generous guest pays on top of the price; 0 for other guests.</summary>
    static int BonusOf(MilkTeaProData? order) => order is { IsAny: false } ? Level.BonusOf(order.characterID) : 0;

    /// <summary>
    /// Arranges the missing ingredients in rows of two, or in a single row if the guest accepts any. The fewer ingredients are
    /// left, the larger they and the drink are shown.
    /// </summary>
    void LayOut(bool isImmediate)
    {
        materialMeshItem[] shown = [.. materials.Where(static material => material.funid != 0)];
        if (shown.Length == 0)
            return;
        var isAny = Order is { IsAny: true };
        var clip = isAny ? bubbleClips[^1] : bubbleClips[Math.Min(shown.Length, bubbleClips.Length) - 1];
        if (isImmediate)
            bubble.Sample(clip, GrowTime);
        else if (!isAny)
            bubble.Play(clip);
        if (isAny)
        {
            materialsGroup.AnchoredPosition = aboveText;
            materialsGroup.LocalScale = new(ScaleAboveText);
        }
        var width = isAny ? materials.Length : 2;
        var rows = (shown.Length + width - 1) / width;
        for (var i = 0; i < shown.Length; i++)
        {
            var inRow = Math.Min(width, shown.Length - i / width * width);
            shown[i].MoveTo(new Vector2(i % width - (inRow - 1) / 2f, (rows - 1) / 2f - i / width) * IngredientSpacing, isImmediate);
        }
    }
}
