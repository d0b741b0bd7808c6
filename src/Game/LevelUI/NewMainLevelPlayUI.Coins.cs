/*
 * Runs changes of the coin text one at a time: RollCoins queues a change, RollNextCoin starts the
 * oldest, and the CoinRollActionComplete message leads through OnCoinRollComplete to the next.
 */
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

// The coin counter. It changes to each new amount in turn, and its icon is animated whenever a coin lands.
public partial class NewMainLevelPlayUI
{
    readonly Queue<CoinAction> coinActions = new();
    Text coinText = null!;
    Animation coin = null!;
    ParticleSystem landed = null!;
    bool isRolling;

    /// <summary>Shows the current number of coins immediately.</summary>
    public void FreshCoinText() => coinText.Value = CharacterInfoControl.I.ChaAnimationCoin.ToBigNumExtension();

    void FindCoins()
    {
        coinText = Get<Text>("coinText");
        coin = Get<Animation>("coin");
        landed = Get<ParticleSystem>("landed");
    }

    void QueueCoinRoll(object[] args)
    {
        // The amount must be a boxed long, since unboxing an int here would throw; the difference
        // may have another integer type.
        RollCoins((long)args[0], (CoinActionType)args[1], Convert.ToInt64(args[2]));
        if ((CoinActionType)args[1] != CoinActionType.ComOneOderFresh)
            return;
        coin.Play();
        landed.Play();
    }

    void RollCoins(long end, CoinActionType type, long difference)
    {
        coinActions.Enqueue(new(type, coinText, end, difference));
        RollNextCoin();
    }

    void OnCoinRollComplete(object[] args)
    {
        isRolling = false;
        // While more changes wait, the slots keep their state; the last one updates them.
        if (coinActions.Count == 0)
            RefreshBoxState();
        RollNextCoin();
    }

    void RollNextCoin()
    {
        if (isRolling || !coinActions.TryDequeue(out var next))
            return;
        // Set before the start: if the roll completed within that call, setting it afterwards
        // would block the queue.
        isRolling = true;
        next.StartRollTextCoin();
    }
}
