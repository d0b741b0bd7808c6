using System.Collections;
using System.Numerics;
using Zoqa.Container;
using Zoqa.Engine;

namespace Zoqa.Board;

// Shows the delivery of ingredients, and the coins for a completed order.
public sealed partial class GameControl
{
    /// <summary>Number of coins that fly to the counter, regardless of the amount.</summary>
    const int FlyingCoins = 5;
    const float CoinGap = 0.05f;
    const float PauseBeforeBonus = 0.75f;

    public CustomerRow customers { get; set; } = null!;

    /// <summary>The coin counter, to which the coins fly.</summary>
    public Transform coinP { get; set; } = null!;

    /// <summary>Number of coins that the player already owns, but that have not reached the counter yet.</summary>
    [Runtime] public long CoinsOnTheWay { get; internal set; }

    /// <summary>Raised when an ingredient has been added to a drink.</summary>
    [Runtime] public Signal<Delivery> Delivered { get; set; } = new();

    public void Show(Delivery delivery)
    {
        AudioControl.I.PlayAudio(AudioDefine.ingredient);
        customers.HasComitCard(delivery.Slot, delivery.CompletesOrder);
        Delivered.Raise(delivery);
        ITutorial.Current.OnDelivered(delivery);
        mustCheck = true;
        if (delivery.CompletesOrder)
            ComOneOrderAnimation(delivery);
    }

    /// <summary>Shows the coins for an order flying to the counter, and fills the experience bar.</summary>
    void ComOneOrderAnimation(Delivery delivery)
    {
        if (delivery.Pay.Coins > 0)
            StartRoutine(FlyCoins(boxes[BoxControl.BoxOfOrder(delivery.Slot)].Transform.Position, delivery.Pay));
        FillBar();
    }

    /// <summary>Shows the next change of the experience bar, if there is one.</summary>
    void FillBar()
    {
        if (Level.ExpSteps is not [var step, ..])
            return;
        Level.ExpSteps.RemoveAt(0);
        MsgDispatcher.SendMessage(GlobalEventType.ComOneOrder, step.Fill);
        step.Present?.Invoke();
    }

    /// <summary>Shows coins flying to the counter. The player must already have received them.</summary>
    public void CoinFly(Vector3 start, long coins)
    {
        CoinsOnTheWay += coins;
        StartRoutine(FlyCoins(start, new(coins)));
    }

    /// <summary>Shows the pay for an order, and then the extra coins from a generous guest.</summary>
    IEnumerator FlyCoins(Vector3 start, Pay pay)
    {
        Fly(start, pay.Coins);
        if (pay.Bonus == 0)
            yield break;
        yield return Wait.Seconds(PauseBeforeBonus);
        AudioControl.I.PlayAudio(AudioDefine.rewardsmall);
        Fly(start, pay.Bonus);
    }

    void Fly(Vector3 start, long amount)
    {
        AudioControl.I.PlayAudio(AudioDefine.CoinFly);
        var coins = App.Make<ICoinEffectManager>();
        var layer = Screens._GetUINode(nameof(EUINode.UIPopup));
        var landed = 0;
        coins.SpawnCoinEffect(layer, "+" + amount.ToBigNumExtension(), new(start.X, start.Y));
        coins.SpawnCoinFlyEffects(start, coinP.Position, LandOne, FlyingCoins, CoinGap, layer);

        // The shares add up to the amount, even if it cannot be divided evenly.
        void LandOne()
        {
            var before = amount * landed / FlyingCoins;
            landed++;
            Land(amount * landed / FlyingCoins - before);
        }
    }

    void Land(long share)
    {
        CoinsOnTheWay = Math.Max(0, CoinsOnTheWay - share);
        MsgDispatcher.SendMessage(GlobalEventType.CoinRewardTextAct, CharacterInfoControl.I.ChaAnimationCoin, CoinActionType.ComOneOderFresh, share);
    }
}
