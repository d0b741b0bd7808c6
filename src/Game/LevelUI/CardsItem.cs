using Zoqa.Engine;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.UI;

namespace Zoqa.LevelUI;

/// <summary>
/// What can be touched of a slot besides its cards. A locked one opens for coins by a tap on its price; a tap beside that tells
/// what it is.
/// </summary>
public sealed class CardsItem : BaseItem
{
    GameObject objCoinUnlock = null!;
    Image glow = null!;
    Box box = null!;

    public int slotIndex { get; private set; }

    public BoxInfo Info => box.boxInfo;

    /// <summary>The plate with the price.</summary>
    public RectTransform coinClik { get; private set; } = null!;

    protected override void InitializeComponent()
    {
        (objCoinUnlock, glow, coinClik) = (Get("objCoinUnlock"), Get<Image>("glow"), Get("imgCoinUnlockMask").RectTransform);
        objCoinUnlock.AddClick((_, e) => OnCoinFaceTap(e, Explain));
        coinClik.GameObject.AddClick((_, e) => OnCoinFaceTap(e, Buy));
    }

    public void SetData(Box slot)
    {
        (slotIndex, box) = (slot.index, slot);
        coinClik.GameObject.GetComponent<BtnChildGray>()!.bindObject = slot.affordable.GameObject;
        objCoinUnlock.RectTransform.SetSize(slot.affordable.GetComponent<SpriteRenderer>()!.Sprite!.Size);
        glow.Sprite = slot.hint.Sprite;
        glow.SetNativeSize();
        RefreshState(false);
    }

    /// <param name="isNextBuy">The player is shown that this one would help him.</param>
    public void RefreshState(bool isNextBuy)
    {
        box.ShowLockState();
        transform.Position = box.Transform.Position;
        objCoinUnlock.SetActive(Info.IsForSale && box.GameObject.ActiveSelf);
        glow.GameObject.SetActive(isNextBuy && box.GameObject.ActiveSelf);
    }

    /// <summary>A card that lies over the lock is meant first, and raised cards are put down before anything is bought.</summary>
    void OnCoinFaceTap(PointerEvent e, Action<GameControl> answer)
    {
        if (GameControl.I is not { } board)
            return;
        var isRaised = board.curSelectBoxIndex >= 0;
        if (board.CheckClickBoxCard(e.Position.X, e.Position.Y, slotIndex, true) && !isRaised && board.CheckCanOperaCards())
            answer(board);
    }

    /// <summary>Nobody spends his coins to find out what this is. What is free can be taken at once.</summary>
    void Explain(GameControl board)
    {
        if (Info.Price == 0)
        {
            Buy(board);
            return;
        }
        var city = ConfigMgr.Instance.GetCityConfigByLevel(LevelControl.I.CurOrderIndex);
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
