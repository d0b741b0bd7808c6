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
        Tween.Value(0f, 1f, Type == CoinActionType.ComOneOderFresh ? StepTime : RollTime, Show)
            .OnComplete(static () => MsgDispatcher.SendMessage(GlobalEventType.CoinRollActionComplete));
    }

    /// <summary>Shows the number at a moment of the change.</summary>
    /// <param name="progress">From 0 to 1.</param>
    void Show(float progress)
    {
        var change = (long)((End - StartCoinNum) * (double)progress);
        coinText.Value = (StartCoinNum + change).ToBigNumExtension();
    }
}
