using Zoqa.Engine;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.UI;

namespace Zoqa.LevelUI;

/// <summary>
/// The lock of a slot. A tap on its price buys the slot, and a tap beside the price explains what the slot is for.
/// </summary>
public sealed class CardsItem : BaseItem
{
    GameObject objCoinUnlock = null!;
    Image glow = null!;
    Box box = null!;

    public int slotIndex { get; private set; }

    public BoxInfo Info => box.boxInfo;

    /// <summary>The plate that shows the price.</summary>
    public RectTransform coinClik { get; private set; } = null!;

    protected override void InitializeComponent()
    {
        objCoinUnlock = Get("objCoinUnlock");
        glow = Get<Image>("glow");
        coinClik = Get("imgCoinUnlockMask").RectTransform;
        objCoinUnlock.AddClick((_, e) => OnCoinFaceTap(e, Explain));
        coinClik.GameObject.AddClick((_, e) => OnCoinFaceTap(e, Buy));
    }

    public void SetData(Box slot)
    {
        slotIndex = slot.index;
        box = slot;
        coinClik.GameObject.GetComponent<BtnChildGray>()!.bindObject = slot.affordable.GameObject;
        objCoinUnlock.RectTransform.SetSize(slot.affordable.GetComponent<SpriteRenderer>()!.Sprite!.Size);
        glow.Sprite = slot.hint.Sprite;
        glow.SetNativeSize();
        RefreshState(false);
    }

    /// <param name="isNextBuy">Whether to highlight the slot, because buying it would help the player.</param>
    public void RefreshState(bool isNextBuy)
    {
        box.ShowLockState();
        transform.Position = box.Transform.Position;
        objCoinUnlock.SetActive(Info.IsForSale && box.GameObject.ActiveSelf);
        glow.GameObject.SetActive(isNextBuy && box.GameObject.ActiveSelf);
    }

    /// <summary>
    /// Handles a tap on the lock. If cards are raised, the tap lowers them instead. If a card of another slot covers the lock,
    /// the tap is meant for that slot.
    /// </summary>
    void OnCoinFaceTap(PointerEvent e, Action<GameControl> action)
    {
        if (GameControl.I is not { } board)
            return;
        var isRaised = board.curSelectBoxIndex >= 0;
        if (board.CheckClickBoxCard(e.Position.X, e.Position.Y, slotIndex, true) && !isRaised && board.CheckCanOperaCards())
            action(board);
    }

    /// <summary>Explains what the slot is for. A free slot opens immediately.</summary>
    void Explain(GameControl board)
    {
        if (Info.Price == 0)
        {
            Buy(board);
            return;
        }
        var city = Tables.GetCityConfigByLevel(LevelControl.I.CurOrderIndex);
        ILevelScreen.Current.ShowTip(BoxControl.IsCommitBox(slotIndex) ? "Tip_Seat" : "Tip_Tray", Lang.Text(city?.name ?? ""));
    }

    void Buy(GameControl board)
    {
        if (BoxControl.I.UnlockCoinBox(slotIndex))
            return;
        if (ProcessControl.I.CurProcessData.isNeedCoinLackUI && BoxControl.I.CheckIsCanShowLackCoin())
            MainLevelPlayUICtrl.I.popUITool.AddStartUIPopType(MainFunUIPopType.CoinLackUI, slotIndex);
        else
        {
            board.Refuse(slotIndex);
            ILevelScreen.Current.ShowTip("levelTipsUI_noCoin");
        }
    }
}
