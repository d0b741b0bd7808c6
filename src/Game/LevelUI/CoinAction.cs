using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.LevelUI;

/// <summary>Changes the coin counter step by step, from the number that it shows to a new one.</summary>
public sealed record CoinAction(CoinActionType Type, Text coinText, long End, long differ)
{
    const float RollTime = 0.6f;

    /// <summary>Seconds of the change for a single coin. They are few, because many coins can land one after another.</summary>
    const float StepTime = 0.04f;

    public long StartCoinNum { get; private set; }

    public void StartRollTextCoin()
    {
        StartCoinNum = coinText.Value.GetLargeNumStr();
        Tween.Value(0f, 1f, Type == CoinActionType.ComOneOderFresh ? StepTime : RollTime, share => coinText.Value = (StartCoinNum + (long)((End - StartCoinNum) * (double)share)).ToBigNumExtension())
            .OnComplete(static () => MsgDispatcher.SendMessage(GlobalEventType.CoinRollActionComplete));
    }
}
