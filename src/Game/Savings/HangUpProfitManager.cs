namespace Zoqa.Savings;

public sealed class HangUpProfitData
{
    /// <summary>Since when coins gather, in milliseconds; 0 before the first time.</summary>
    public long startHangUpTimeSpan;

    /// <summary>1 once the player has the jar.</summary>
    public int isAlreadyUnlock;

    /// <summary>The player has been led to it.</summary>
    public bool isShown;
}

[ModelRegister(ModelRegister.Game)]
public sealed class HangUpProfitManager : DataManager<HangUpProfitData>
{
    protected override bool IsCompressed => false;
}
