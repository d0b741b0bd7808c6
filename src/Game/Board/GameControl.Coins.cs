using System.Collections;
using System.Numerics;
using Zoqa.Container;
using Zoqa.Engine;

namespace Zoqa.Board;

/// <summary>What the player sees of a delivered ingredient, and the coins of a complete order.</summary>
public sealed partial class GameControl
{
    const int CoinsAtATime = 5;
    const float CoinGap = 0.05f;
    const float PauseBeforeBonus = 0.75f;

    public CustomerRow customers { get; set; } = null!;

    /// <summary>The counter of the player's coins.</summary>
    public Transform coinP { get; set; } = null!;

    /// <summary>Paid already, but not in the counter yet, which grows with every coin that lands.</summary>
    [Runtime] public long CoinsOnTheWay { get; internal set; }

    /// <summary>An ingredient has gone into the drink of an order.</summary>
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

    /// <summary>The pay of an order flies to the counter, and the experience bar fills.</summary>
    void ComOneOrderAnimation(Delivery delivery)
    {
        if (delivery.Pay.Coins > 0)
            StartRoutine(FlyCoins(boxes[BoxControl.BoxOfOrder(delivery.Slot)].Transform.Position, delivery.Pay));
        FillBar();
    }

    void FillBar()
    {
        if (Level.ExpSteps is [var step, ..] steps)
        {
            steps.RemoveAt(0);
            MsgDispatcher.SendMessage(GlobalEventType.ComOneOrder, step.Fill);
            step.Present?.Invoke();
        }
    }

    /// <summary>Coins that the player has got fly to their counter.</summary>
    public void CoinFly(Vector3 start, long coins)
    {
        CoinsOnTheWay += coins;
        StartRoutine(FlyCoins(start, new(coins)));
    }

    /// <summary>What a generous customer adds follows the pay.</summary>
    IEnumerator FlyCoins(Vector3 start, Pay pay)
    {
        Fly(start, pay.Coins);
        if (pay.Bonus == 0)
            yield break;
        yield return Wait.Seconds(PauseBeforeBonus);
        AudioControl.I.PlayAudio(AudioDefine.rewardsmall);
        Fly(start, pay.Bonus);
    }

    /// <summary>They pass below pop-ups.</summary>
    void Fly(Vector3 start, long amount)
    {
        AudioControl.I.PlayAudio(AudioDefine.CoinFly);
        var (coins, layer, landed) = (App.Make<ICoinEffectManager>(), GameFrameEntry.GetModule<UIModule>()._GetUINode(nameof(EUINode.UIPopup)), 0);
        coins.SpawnCoinEffect(layer, "+" + amount.ToBigNumExtension(), new(start.X, start.Y));
        coins.SpawnCoinFlyEffects(start, coinP.Position, () => Land(amount * ++landed / CoinsAtATime - amount * (landed - 1) / CoinsAtATime), CoinsAtATime, CoinGap, layer);
    }

    void Land(long share)
    {
        CoinsOnTheWay = Math.Max(0, CoinsOnTheWay - share);
        MsgDispatcher.SendMessage(GlobalEventType.CoinRewardTextAct, CharacterInfoControl.I.ChaAnimationCoin, CoinActionType.ComOneOderFresh, share);
    }
}
