/*
 * Checks how the savings jar fills with time and which saved state it starts from. The constructor
 * unlocks and starts the jar through static controls, which Dispose shuts down again, and tests
 * move the clock through Now.
 */
using Zoqa.Savings;
using Zoqa.Tests.Flow;

namespace Zoqa.Tests.Savings;

public sealed class JarTests : FeatureTest
{
    static HangUpProfitControl Jar => HangUpProfitControl.I;

    public JarTests()
    {
        ProcessControl.I.InitChannelData();
        Jar.OnInit();
        Assert.True(Jar.CheckIsUnlock());
        Jar.Updata(0, 0);
    }

    public override void Dispose()
    {
        Jar.OnDispose();
        ProcessControl.I.OnDispose();
        base.Dispose();
    }

    /// <summary>
    /// Whole minutes count, up to 120 coins, so 45.6 minutes collected twofold give 90. The second
    /// Collect adds nothing. Even after the clock went back, 3 minutes bring 3 coins.
    /// </summary>
    [Theory]
    [InlineData(0.9, 0)]
    [InlineData(45.6, 45)]
    [InlineData(600, 120)]
    [InlineData(-600, 0)]
    public void The_jar_fills_every_minute_up_to_its_maximum(double minutes, long coins)
    {
        Now += TimeSpan.FromMinutes(minutes);
        Jar.Updata(0, 0);
        Jar.Collect(2);
        Jar.Collect(2);
        Assert.Equal(2 * coins, Stock.GetItemCount(Coins));

        Now += TimeSpan.FromMinutes(3);
        Assert.Equal(3, Jar.GetCurHangUpProfitInfo().Coins);
    }

    /// <summary>Older versions saved the jar with the account.</summary>
    [Theory]
    [InlineData(3000, 0, 3000)]
    [InlineData(2000, 3000, 2000)]
    [InlineData(4000, 3000, 3000)]
    public void The_fuller_of_two_saved_jars_is_kept(long there, long here, long since)
    {
        GamePath.ReshMineGameDataPath("1001");
        foreach (var (start, isAccount) in ((long, bool)[])[(there, true), (here, false)])
            EncryptedFileStore.WriteSaveFile(nameof(HangUpProfitManager), $$"""{"startHangUpTimeSpan":{{start}}}""", isAccount);
        var jar = Load();
        // The earlier start means a fuller jar, but 0 means none and loses to 3000.
        Assert.Equal(since, jar.data.startHangUpTimeSpan);
        jar.data.startHangUpTimeSpan = 9000;
        DataManagerPool.Instance.SaveData();
        // The older account save must not win again after saving.
        Assert.Equal(9000, Load().data.startHangUpTimeSpan);

        static HangUpProfitManager Load()
        {
            DataManagerPool.Instance.OnInit();
            return DataManagerPool.Instance.AddModel(new HangUpProfitManager(), true);
        }
    }
}
