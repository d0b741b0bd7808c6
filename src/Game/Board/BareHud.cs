/*
 * Contains the buttons and order bubbles of the board. The buttons act on pointer down and pass
 * the work to GameControl or PropControl. The number of waiting cards is compared in every update,
 * while the number of props changes only by message. An order bubble has two sources: a message
 * tells that a customer comes or goes, and the Delivered event of GameControl brings the order
 * after a delivery. GameControl.I must therefore exist before a bubble is enabled.
 */
using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.Typography;
using Zoqa.Engine.UI;

namespace Zoqa.Board;

/// <summary>Deals cards, and tells how many wait.</summary>
public sealed class DealButton : Component, IPointerDownHandler
{
    public TextRenderer texPutCardNum { get; set; } = null!;

    public void OnPointerDown(PointerEvent e) => GameControl.I!.PutCards();

    protected override void Update()
    {
        var waiting = LevelModelChangeCtrl.I.GetWaitCardNumInGame();
        // The text is written only when the number changes, not in every update.
        if (shown != waiting)
            texPutCardNum.Value = (shown = waiting).ToString();
    }

    /// <summary>
    /// No real count is -1, so the first update writes the text even if no cards wait.
    /// </summary>
    int shown = -1;
}

public sealed class BinButton : Component, IPointerDownHandler
{
    public void OnPointerDown(PointerEvent e) => GameControl.I!.ClickGarbage();
}

/// <summary>Uses a prop of the player, and tells how many are left.</summary>
public sealed class PropButton : Component, IPointerDownHandler
{
    public int item { get; set; }

    public TextRenderer count { get; set; } = null!;

    /// <summary>
    /// Every item other than the magnet uses the arranging prop.
    /// </summary>
    PropBase Prop => item == ItemHConst.Item_Magnet ? PropControl.I.managentCardProp : PropControl.I.arrangeCardIProp;

    public void OnPointerDown(PointerEvent e)
    {
        // Both checks come before the payment, so a press that can't take effect costs nothing.
        if (ItemhControl.I.GetItemCount(item) < 1 || !Prop.CheckCanUse(out _))
            return;
        ItemhControl.I.CostItem(item, 1);
        Prop.Use();
    }

    protected override void OnEnable()
    {
        MsgDispatcher.AddEventListener(GlobalEventType.Item_ItemChange, OnItemChange);
        // Changes made while the button was disabled were not heard, so the count is read once
        // here. The handler ignores its arguments, and an empty array is enough.
        OnItemChange([]);
    }

    protected override void OnDisable() => MsgDispatcher.RemoveEventListener(GlobalEventType.Item_ItemChange, OnItemChange);

    void OnItemChange(object[] args) => count.Value = ItemhControl.I.GetItemCount(item).ToString();
}

/// <summary>What a customer wants: the drink and its ingredients that are still missing.</summary>
public sealed class OrderBubble : Component
{
    /// <summary>
    /// Entries with the same index belong together: the icon is the first child of its chip.
    /// </summary>
    readonly List<SpriteRenderer> chips = [], icons = [];

    public int slot { get; set; }

    public GameObject bubble { get; set; } = null!;

    public SpriteRenderer milkImage { get; set; } = null!;

    public Transform materialsGroup { get; set; } = null!;

    public TextRenderer anyMaterialTip { get; set; } = null!;

    protected override void Awake()
    {
        for (var i = 0; i < materialsGroup.ChildCount; i++)
        {
            chips.Add(materialsGroup.GetChild(i).GetComponent<SpriteRenderer>()!);
            icons.Add(materialsGroup.GetChild(i).GetChild(0).GetComponent<SpriteRenderer>()!);
        }
    }

    protected override void OnEnable()
    {
        MsgDispatcher.AddEventListener(GlobalEventType.FreshMaterialAnimation, OnCustomer);
        GameControl.I!.Delivered += OnDelivered;
    }

    protected override void OnDisable() => MsgDispatcher.RemoveEventListener(GlobalEventType.FreshMaterialAnimation, OnCustomer);

    void OnCustomer(object[] args)
    {
        // The message goes to all bubbles. It carries the slot first and then whether a customer
        // is there.
        if ((int)args[0] != slot)
            return;
        bubble.SetActive((bool)args[1]);
        if ((bool)args[1])
            Show(LevelControl.I.milkTeaProParser.dataList[slot]);
    }

    void OnDelivered(Delivery delivery)
    {
        if (delivery.Slot == slot)
            Show(delivery.Order);
    }

    void Show(MilkTeaProData order)
    {
        milkImage.Sprite = BundleStore.Content.Sprite("Textures/MilkTeaRes/" + LevelModelChangeCtrl.I.GetMilkImgName(order.id));
        // Leaves the ingredients that have not been delivered: a recipe of 1001, 1002 and 1003
        // with 1002 delivered leaves 1001 and 1003. An order for any ingredients has no fixed
        // list, so it shows no chips.
        int[] missing = order.IsAny ? [] : [.. order.Recipe.Except(order.comFormulationIDs)];
        for (var i = 0; i < chips.Count; i++)
        {
            chips[i].GameObject.SetActive(i < missing.Length);
            if (i < missing.Length)
                (chips[i].Sprite, icons[i].Sprite) = (CardFace.Of(missing[i]).Chip, CardFace.Of(missing[i]).Icon);
        }
        // An order for any 3 ingredients with 1 delivered shows "any 2".
        anyMaterialTip.Value = order.IsAny ? $"any {order.needForNum - order.comFormulationIDs.Count}" : "";
    }
}
