namespace Zoqa.Savings;

/// <param name="curProfitSp">Coins per minute.</param>
/// <param name="curHangUpTime">Seconds for which the jar has been filling, up to its maximum.</param>
public readonly record struct HangUpProfitInfo(int curProfitSp, int curHangUpTime, int maxHangUpTime)
{
    /// <summary>How full the jar is, from 0 to 1.</summary>
    public float Progress => (float)curHangUpTime / maxHangUpTime;

    public long Coins => curHangUpTime / 60 * (long)curProfitSp;
}

/// <summary>A jar in which the shop saves coins while the player is away.</summary>
public sealed class HangUpProfitControl : ControlBase<HangUpProfitControl>
{
    /// <summary>Fractions of the height of the jar's picture: the space below the coins, and the coins in a full jar.</summary>
    const float EmptyPicture = 0.06f, CoinsInPicture = 0.52f;

    HangUpProfitManager manager = new();

    static bool IsOpenModel => ProcessControl.I.CurProcessData.isOpenHangUpProfit;

    /// <summary>Coins per minute. Each city that the player has reached adds some.</summary>
    static int CalcCurProfitSp =>
        Tables.dicHangUpProfit.Values.Where(static row => row.level <= CharacterInfoControl.I.ChaLevel).Sum(static row => row.profitSp);

    HangUpProfitData Data => manager.data;

    bool IsAlreadyUnlock => IsOpenModel && Data.isAlreadyUnlock == 1;

    public override void OnInit()
    {
        manager = DataManagerPool.Saved(manager);
        Home.AddFuncEntry(new(DynamicBtn.HangUpProfitItem, static () => Home.Open<HangUpProfitUI>())
        {
            IsOpen = CheckIsUnlock,
            WaitsForPopUps = static () => true,
            Fill = () => EmptyPicture + CoinsInPicture * GetCurHangUpProfitInfo().Progress,
        });
    }

    // If the clock was wrong, the start can be in the future, and the jar would stay empty until then. In this case, start again
    // from now.
    public override void Updata(float elapsed, float realElapsed)
    {
        if (IsAlreadyUnlock && (Data.startHangUpTimeSpan < 1 || Data.startHangUpTimeSpan > TimeUtil.Now))
            manager.Save(ref Data.startHangUpTimeSpan, TimeUtil.Now);
    }

    /// <summary>Whether the player has the jar. Unlocks it as soon as there are coins to save.</summary>
    public bool CheckIsUnlock()
    {
        if (IsOpenModel && Data.isAlreadyUnlock == 0 && CalcCurProfitSp > 0)
            manager.Save(ref Data.isAlreadyUnlock, 1);
        return IsAlreadyUnlock;
    }

    public HangUpProfitInfo GetCurHangUpProfitInfo()
    {
        var max = Settings.maxHangUpTime;
        var seconds = Data.startHangUpTimeSpan > 0 ? (TimeUtil.Now - Data.startHangUpTimeSpan) / 1000 : 0;
        return new(CalcCurProfitSp, (int)Math.Clamp(seconds, 0, max), max);
    }

    /// <summary>Empties the jar, and gives the coins to the player.</summary>
    /// <param name="times">Factor for the number of coins.</param>
    public void Collect(int times)
    {
        if (!IsAlreadyUnlock || GetCurHangUpProfitInfo().Coins is not (> 0 and var coins))
            return;
        manager.Save(ref Data.startHangUpTimeSpan, TimeUtil.Now);
        ItemhControl.I.MultiAddReward(new([new(ItemHConst.ItemId_Gold, coins)], times));
    }
}
