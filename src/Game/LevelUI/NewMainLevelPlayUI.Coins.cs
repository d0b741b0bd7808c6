using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>The counter of the coins rolls to each new amount, one after the other, and feels every coin that lands.</summary>
public partial class NewMainLevelPlayUI
{
    readonly Queue<CoinAction> coinActions = new();
    Text coinText = null!;
    Animation coin = null!;
    ParticleSystem landed = null!;
    bool isTweeing;

    /// <summary>Shows the coins as they are, at once.</summary>
    public void FreshCoinText() => coinText.Value = CharacterInfoControl.I.ChaAnimationCoin.ToBigNumExtension();

    void FindCoins() => (coinText, coin, landed) = (Get<Text>("coinText"), Get<Animation>("coin"), Get<ParticleSystem>("landed"));

    void QueueCoinRoll(object[] args)
    {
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
        isTweeing = false;
        if (coinActions.Count == 0)
            RefreshBoxState();
        RollNextCoin();
    }

    void RollNextCoin()
    {
        if (isTweeing || !coinActions.TryDequeue(out var next))
            return;
        isTweeing = true;
        next.StartRollTextCoin();
    }
}
