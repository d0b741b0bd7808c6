using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.LevelUI;

/// <summary>Lets the counter of the coins roll from what it shows to what there is now.</summary>
public sealed record CoinAction(CoinActionType Type, Text coinText, long End, long differ)
{
    const float RollTime = 0.6f;

    /// <summary>Coins that land one after the other are counted one by one.</summary>
    const float StepTime = 0.04f;

    public long StartCoinNum { get; private set; }

    public void StartRollTextCoin()
    {
        StartCoinNum = coinText.Value.GetLargeNumStr();
        Tween.Value(0f, 1f, Type == CoinActionType.ComOneOderFresh ? StepTime : RollTime, share => coinText.Value = (StartCoinNum + (long)((End - StartCoinNum) * (double)share)).ToBigNumExtension())
            .OnComplete(static () => MsgDispatcher.SendMessage(GlobalEventType.CoinRollActionComplete));
    }
}
