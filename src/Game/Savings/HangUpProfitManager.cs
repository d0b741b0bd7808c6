namespace Zoqa.Savings;

public sealed class HangUpProfitData
{
    /// <summary>Since when coins gather, in milliseconds; 0 before the first time.</summary>
    public long startHangUpTimeSpan;

    /// <summary>1 once the player has the jar.</summary>
    public int isAlreadyUnlock;

    /// <summary>Older versions led the player to the full jar. Nobody asks any more.</summary>
    public bool isShown;
}

[ModelRegister(ModelRegister.Game, false)]
public sealed class HangUpProfitManager : DataManager<HangUpProfitData>
{
    protected override bool IsCompressed => false;

    /// <summary>Of two jars the fuller one stays.</summary>
    public override void UpdataData()
    {
        base.UpdataData();
        TakeOver(before => before.startHangUpTimeSpan > 0 && (data.startHangUpTimeSpan < 1 || before.startHangUpTimeSpan < data.startHangUpTimeSpan));
    }
}
