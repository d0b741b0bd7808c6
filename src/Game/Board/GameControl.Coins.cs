using System.Collections;
using System.Numerics;
using Zoqa.Container;
using Zoqa.Engine;
using Zoqa.Engine.Motion;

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

    /// <summary>An ingredient has gone into the drink of an order.</summary>
    [Runtime] public Signal<Delivery> Delivered { get; set; } = new();

    public void Show(Delivery delivery)
    {
        AudioControl.I.PlayAudio(AudioDefine.ingredient);
        customers.HasComitCard(delivery.Slot, delivery.CompletesOrder);
        Delivered.Raise(delivery);
        mustCheck = true;
        if (delivery.CompletesOrder)
            ComOneOrderAnimation(delivery);
    }

    /// <summary>The pay of an order flies to the counter, and the experience bar fills.</summary>
    void ComOneOrderAnimation(Delivery delivery)
    {
        if (delivery.Pay is { Coins: > 0, Bonus: var bonus })
        {
            ShowCoins(CharacterInfoControl.I.ChaAnimationCoin - bonus);
            CoinFly(coinP.Position, boxes[BoxControl.BoxOfOrder(delivery.Slot)].Transform.Position, bonus > 0);
        }
        if (Level.ExpSteps is [var step, ..] steps)
        {
            steps.RemoveAt(0);
            MsgDispatcher.SendMessage(GlobalEventType.ComOneOrder, step.Fill);
            step.Present?.Invoke();
        }
    }

    /// <param name="isDouble">More of them follow, for a special customer.</param>
    public void CoinFly(Vector3 target, Vector3 start, bool isDouble)
    {
        AudioControl.I.PlayAudio(AudioDefine.CoinFly);
        StartRoutine(FlyCoins(target, start, isDouble));
    }

    IEnumerator FlyCoins(Vector3 target, Vector3 start, bool isDouble)
    {
        var coins = App.Make<ICoinEffectManager>();
        coins.SpawnCoinFlyEffects(start, target, BumpCounter, CoinsAtATime, CoinGap);
        if (!isDouble)
            yield break;
        yield return Wait.Seconds(PauseBeforeBonus);
        ShowCoins(CharacterInfoControl.I.ChaAnimationCoin);
        coins.SpawnCoinFlyEffects(start, target, BumpCounter, CoinsAtATime, CoinGap);
    }

    void BumpCounter() => coinP.OrNull()?.GameObject.GetComponent<Animation>()?.Play();

    static void ShowCoins(long coins) => MsgDispatcher.SendMessage(GlobalEventType.CoinRewardTextAct, coins, CoinActionType.ComOneOderFresh, 0L);
}
