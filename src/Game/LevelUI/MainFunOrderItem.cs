using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.LevelUI;

/// <summary>The speech bubble of a customer: the drink and what it still needs, and a button for another order.</summary>
public sealed class MainFunOrderItem : BaseItem
{
    const float ChipStep = 76;

    /// <summary>What has been delivered would be lost with the order, so a second tap has to follow within so many seconds.</summary>
    const float TimeToConfirm = 4;

    /// <summary>Chips of any ingredient leave room for the words below them.</summary>
    const float SmallChips = 0.76f;
    static readonly Vector2 aboveText = new(54, 34);

    /// <summary>The clips for one ingredient that is left, for two, and for more; none takes longer than the time beside them.</summary>
    static readonly string[] wishes = ["wish-1", "wish-2", "wish-many"];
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

    /// <summary>The seat.</summary>
    public int index { get; private set; }

    /// <summary>The player reads "any set".</summary>
    public bool AsksForAny => anyMaterialTip.GameObject.ActiveInHierarchy;

    static LevelModel Level => GameControl.I!.Level;

    BoxInfo Seat => Level.Boxes[BoxControl.BoxOfOrder(index)];

    MilkTeaProData? Order => Level.Orders.ElementAtOrDefault(index);

    protected override void InitializeComponent()
    {
        (objScale, bubble, milkImage) = (Get("objScale").Transform, Get<Animation>("obj"), Get<Image>("milkImage"));
        materialsGroup = Get("materialsGroup").RectTransform;
        (anyMaterialTip, imgSpecialOrder, served) = (Get<Text>("anyMaterialTip"), Get("imgSpecialOrder"), Get<ServedDrink>("served"));
        for (var i = 0; i < materials.Length; i++)
            materials[i].InstantiateNoNewItem(Get("material" + i));
        (objRefreshBtn, FreeFreshBtn, objVideoFreshBtn) = (Get<Animation>("objRefreshBtn"), Get("FreeFreshBtn"), Get("objVideoFreshBtn"));
        (askBtn, sureTip) = (Get("askBtn"), Get("sureTip"));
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

    /// <summary>Stands over its customer.</summary>
    public void SetMaterialMeshItemParentPos(float x, float scale)
    {
        rectTransform.AnchoredPosition = new(x, 0);
        objScale.LocalScale = new(scale);
    }

    /// <summary>
    /// Another order can be asked for while the seat is empty and at rest; the first time in a level for nothing. On a full board that
    /// is often the only way on.
    /// </summary>
    public void RefreshRefreshOrderBtnShow(Box seat)
    {
        objRefreshBtn.GameObject.SetActive(ITutorial.Current.ShowsShop && Seat is { canPutCard: true, TopCard: 0 } && seat.AllCardIsWaitMove() && !PropControl.I.ItemIsUsing);
        if (GameControl.I!.IsFull && objRefreshBtn is { GameObject.ActiveSelf: true, IsPlaying: false })
            objRefreshBtn.Play();
        FreeFreshBtn.SetActive(!Level.HasUsedFreeRefresh);
        objVideoFreshBtn.SetActive(Level.HasUsedFreeRefresh);
        var isAsking = Time.RealNow < askedUntil;
        askBtn.SetActive(!isAsking && Order is { comFormulationIDs.Count: > 0 });
        sureTip.SetActive(isAsking);
    }

    /// <summary>The customer has come and orders, or leaves.</summary>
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

    /// <summary>An ingredient has gone into the drink; with the last one it is handed over.</summary>
    public void RefreshMaterialMeshItemState(Delivery delivery)
    {
        var (order, id) = (delivery.Order, delivery.Card);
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

    /// <summary>Other cards were offered. Wanted ones only have to wait for the group that lies there already.</summary>
    public void Refuse(int card)
    {
        PointOut();
        if (Seat.TopCard > 0 && Order?.Needs(card) == true)
            ILevelScreen.Current.ShowTip("Tip_First", Lang.Text(CardFace.Of(Seat.TopCard).Name), BoardRules.GroupSize - Seat.CardIDs.Count);
    }

    /// <summary>What the customer wants now hops.</summary>
    public void PointOut()
    {
        foreach (var material in materials)
            if (Seat.TopCard == 0 || Seat.TopCard == material.funid)
                material.Hop();
    }

    /// <summary>Takes raised cards, as the box does; otherwise says why a golden bubble is golden, or what "any set" means.</summary>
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

    /// <summary>The customer leaves, and another one comes with the new order.</summary>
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

    /// <summary>How many ingredients of any kind a customer still asks for.</summary>
    void ShowNeeded(MilkTeaProData order)
    {
        var needed = order.IsAny ? order.needForNum - order.comFormulationIDs.Count : 0;
        anyMaterialTip.GameObject.SetActive(needed > 0);
        anyMaterialTip.SetLang(needed == 1 ? "mainLevelPlayUI_lastMaterialTip" : "mainLevelPlayUI_materialTip", needed);
    }

    /// <summary>Some customers take anything, others pay more.</summary>
    void RefreshSpecialOrderShow(MilkTeaProData order)
    {
        var (special, bonus) = (Level.IsSpecial(order.characterID), BonusOf(order));
        imgSpecialOrder.SetActive(special && order.IsAny);
        anyMaterialTip.Color = special ? specialTipColor : normalTipColor;
        bubble.GameObject.GetComponent<Image>()!.Sprite = BundleStore.Content.Sprite(bonus > 0 ? "ui/bubble-gold" : "ui/bubble");
        Get("specialCoinOrderFlg").SetActive(bonus > 0);
        Get<Text>("texOrderCoinSp").Value = $"+{bonus}%";
    }

    /// <summary>So much more a generous customer pays, in percent.</summary>
    static int BonusOf(MilkTeaProData? order) => order is { IsAny: false } ? Level.BonusOf(order.characterID) : 0;

    /// <summary>
    /// Rows of two, the last one in the middle when it is alone; those of any ingredient in a single row. The drink and what is
    /// left of a recipe grow into the room of what has gone.
    /// </summary>
    void LayOut(bool atOnce)
    {
        materialMeshItem[] shown = [.. materials.Where(static material => material.funid != 0)];
        if (shown.Length == 0)
            return;
        var isAny = Order is { IsAny: true };
        var wish = isAny ? wishes[^1] : wishes[Math.Min(shown.Length, wishes.Length) - 1];
        if (atOnce)
            bubble.Sample(wish, GrowTime);
        else if (!isAny)
            bubble.Play(wish);
        if (isAny)
            (materialsGroup.AnchoredPosition, materialsGroup.LocalScale) = (aboveText, new(SmallChips));
        var width = isAny ? materials.Length : 2;
        var rows = (shown.Length + width - 1) / width;
        for (var i = 0; i < shown.Length; i++)
        {
            var inRow = Math.Min(width, shown.Length - i / width * width);
            shown[i].MoveTo(new Vector2(i % width - (inRow - 1) / 2f, (rows - 1) / 2f - i / width) * ChipStep, atOnce);
        }
    }
}
