using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>
/// The display around the board: grade, coins and orders above it, the supply of cards and the helps below. The levels of
/// events derive theirs from it.
/// </summary>
public partial class NewMainLevelPlayUI : BaseUI
{
    readonly MainFunOrderItem[] orders = [new(), new(), new(), new()];
    readonly PropButton magnet = new(LevelProp.Magnet), arrange = new(LevelProp.Arrange);

    public override void Refresh()
    {
        base.Refresh();
        SetTexPutCardNum();
        FreshCoinText();
        RefreshGradeDisplay([]);
        magnet.Refresh();
        arrange.Refresh();
        for (var slot = 0; slot < orders.Length; slot++)
            orders[slot].SetData(slot);
    }

    protected override void InitializeComponent()
    {
        for (var slot = 0; slot < orders.Length; slot++)
            orders[slot].InstantiateNoNewItem(Get("order" + slot));
        magnet.InstantiateNoNewItem(Get("magnetPropBtn"));
        arrange.InstantiateNoNewItem(Get("arrangePropBtn"));
        FindCoins();
        FindGrade();
        FindSupply();
    }

    protected override void Awake()
    {
        MainLevelPlayUICtrl.I.mainPlayUI = this;
        Listen(GlobalEventType.ComOneOrder, FreshGrandeUI);
        Listen(GlobalEventType.OnGradeChange, RefreshGradeDisplay);
        Listen(GlobalEventType.CoinRewardTextAct, QueueCoinRoll);
        Listen(GlobalEventType.CoinRollActionComplete, OnCoinRollComplete);
        Listen(GlobalEventType.FreshCointext, _ => FreshCoinText());
        Listen(GlobalEventType.FreshTimerText, _ => SetTexPutCardNum());
        Listen(GlobalEventType.SetClearFW, ShowClearBubble);
        Listen(GlobalEventType.FreshMaterialAnimation, args => orders[(int)args[0]].FreshMaterialAnimation((bool)args[1]));
    }

    protected override void OpenLater()
    {
        base.OpenLater();
        if (GameControl.I is { } board)
        {
            (board.putCard, board.trash, board.coinP) = (Get("foodTransportBtn").Transform, Get("gartbage").Transform, Get("coin").Transform);
            board.Delivered += OnDelivered;
            board.customers.RepeatOrders();
            board.DealFirstCards();
        }
        WXStartUI.instance?.Leave();
        MsgDispatcher.SendMessage(GlobalEventType.CloseTransitionUI);
    }

    public override void Dispose()
    {
        base.Dispose();
        MainLevelPlayUICtrl.I.mainPlayUI = null;
    }

    /// <summary>The player may still think better of an offer to clear cards, for so many seconds.</summary>
    void ShowClearBubble(object[] args)
    {
        Get("ClearFWMask").SetActive((bool)args[0]);
        Get<Text>("timerText").Value = Lang.Text("mainLevelPlayUI_Timer", args[1]);
    }

    void OnDelivered(Delivery delivery) => orders[delivery.Slot].RefreshMaterialMeshItemState(delivery.Order, delivery.Card);
}
