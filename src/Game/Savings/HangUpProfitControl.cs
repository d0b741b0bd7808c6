using Zoqa.MainMenu;

namespace Zoqa.Savings;

/// <param name="curProfitSp">Coins a minute.</param>
/// <param name="curHangUpTime">Seconds that count, up to the most that the jar takes.</param>
public readonly record struct HangUpProfitInfo(int curProfitSp, int curHangUpTime, int maxHangUpTime)
{
    /// <summary>How full the jar is.</summary>
    public float Share => (float)curHangUpTime / maxHangUpTime;

    public long Coins => curHangUpTime / 60 * (long)curProfitSp;
}

/// <summary>A jar in which the shop puts coins aside while the player is away.</summary>
public sealed class HangUpProfitControl : ControlBase<HangUpProfitControl>
{
    /// <summary>Of the height of the jar's picture: the ground below the coins, and the coins.</summary>
    const float EmptyPicture = 0.06f, CoinsInPicture = 0.52f;

    HangUpProfitManager manager = new();

    static ConfigMgr Tables => ConfigMgr.Instance;

    static bool IsOpenModel => ProcessControl.I.CurProcessData.isOpenHangUpProfit;

    /// <summary>Each city that the player has reached adds its part.</summary>
    static int CalcCurProfitSp => Tables.dicHangUpProfit.Values.Where(static row => row.level <= CharacterInfoControl.I.ChaLevel).Sum(static row => row.profitSp);

    HangUpProfitData Data => manager.data;

    bool IsAlreadyUnlock => IsOpenModel && Data.isAlreadyUnlock == 1;

    public override void OnInit()
    {
        manager = DataManagerPool.Saved(manager);
        StartUICtrl.I.AddFuncEntry(new(DynamicBtn.HangUpProfitItem, static () => StartUICtrl.I.Open<HangUpProfitUI>())
        {
            IsOpen = CheckIsUnlock,
            ComesLast = static () => true,
            Fill = () => EmptyPicture + CoinsInPicture * GetCurHangUpProfitInfo().Share,
        });
    }

    /// <summary>A clock that was wrong and is right now must not keep the jar empty.</summary>
    public override void Updata(float elapsed, float realElapsed)
    {
        if (IsAlreadyUnlock && (Data.startHangUpTimeSpan < 1 || Data.startHangUpTimeSpan > TimeUtil.Now))
            manager.Save(ref Data.startHangUpTimeSpan, TimeUtil.Now);
    }

    /// <summary>Whether the player has the jar. He gets it as soon as there is something to put into it.</summary>
    public bool CheckIsUnlock()
    {
        if (IsOpenModel && Data.isAlreadyUnlock == 0 && CalcCurProfitSp > 0)
            manager.Save(ref Data.isAlreadyUnlock, 1);
        return IsAlreadyUnlock;
    }

    public HangUpProfitInfo GetCurHangUpProfitInfo()
    {
        var most = Tables.settingConfig.maxHangUpTime;
        var seconds = Data.startHangUpTimeSpan > 0 ? (TimeUtil.Now - Data.startHangUpTimeSpan) / 1000 : 0;
        return new(CalcCurProfitSp, (int)Math.Clamp(seconds, 0, most), most);
    }

    /// <summary>Empties the jar, and pays what was in it.</summary>
    /// <param name="times">How many times over.</param>
    public void Collect(int times)
    {
        if (!IsAlreadyUnlock || GetCurHangUpProfitInfo().Coins is not (> 0 and var coins))
            return;
        manager.Save(ref Data.startHangUpTimeSpan, TimeUtil.Now);
        ItemhControl.I.MultiAddReward(new([new(ItemHConst.ItemId_Gold, coins)], times));
    }
}
