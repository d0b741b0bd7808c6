using Zoqa.Engine;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.UI;

namespace Zoqa.LevelUI;

/// <summary>
/// What can be touched of a slot besides its cards. A locked one opens for coins; the one that the player can afford first
/// glows.
/// </summary>
public sealed class CardsItem : BaseItem
{
    GameObject objCoinUnlock = null!;
    Image glow = null!;
    Box box = null!;

    public int slotIndex { get; private set; }

    public BoxInfo Info => box.boxInfo;

    protected override void InitializeComponent()
    {
        (objCoinUnlock, glow) = (Get("objCoinUnlock"), Get<Image>("glow"));
        objCoinUnlock.AddClick((_, e) => OnCoinFaceTap(e));
    }

    public void SetData(Box slot)
    {
        (slotIndex, box) = (slot.index, slot);
        objCoinUnlock.GetComponent<BtnChildGray>()!.bindObject = slot.affordable.GameObject;
        objCoinUnlock.RectTransform.SetSize(slot.affordable.GetComponent<SpriteRenderer>()!.Sprite!.Size);
        glow.Sprite = slot.hint.Sprite;
        glow.SetNativeSize();
        RefreshState(false);
    }

    /// <param name="isNextBuy">Of all slots that are for sale it is the cheapest, and the player has the coins.</param>
    public void RefreshState(bool isNextBuy)
    {
        box.ShowLockState();
        transform.Position = box.Transform.Position;
        objCoinUnlock.SetActive(Info.IsForSale && box.GameObject.ActiveSelf);
        glow.GameObject.SetActive(isNextBuy && box.GameObject.ActiveSelf);
    }

    /// <summary>A card that lies over the lock is meant first, and raised cards are put down before anything is bought.</summary>
    void OnCoinFaceTap(PointerEvent e)
    {
        if (GameControl.I is not { } board)
            return;
        var isRaised = board.curSelectBoxIndex >= 0;
        if (board.CheckClickBoxCard(e.Position.X, e.Position.Y, slotIndex, true) && !isRaised && board.CheckCanOperaCards())
            Buy(board);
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
