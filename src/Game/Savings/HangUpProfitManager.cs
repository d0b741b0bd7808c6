namespace Zoqa.Savings;

public sealed class HangUpProfitData
{
    /// <summary>Time when the jar began to fill, in milliseconds since 1970; 0 before the first time.</summary>
    public long startHangUpTimeSpan;

    /// <summary>1 if the player has the jar.</summary>
    public int isAlreadyUnlock;
}

[ModelRegister(ModelRegister.Game, false)]
public sealed class HangUpProfitManager : DataManager<HangUpProfitData>
{
    protected override bool IsCompressed => false;

    // If there are two jars, keeps the fuller one.
    public override void UpdataData()
    {
        base.UpdataData();
        MoveOutOfAccount(IsFuller);
    }

    bool IsFuller(HangUpProfitData other) =>
        other.startHangUpTimeSpan > 0 && (data.startHangUpTimeSpan < 1 || other.startHangUpTimeSpan < data.startHangUpTimeSpan);
}
