/*
 * Tests the countdown that refills the waiting cards once they are used up. WaitCardNum is the
 * number of cards left to deal, and Waiting is the number of seconds until the next Supply
 * arrives. AdvanceTime plays frames of one second, while the other tests move the stored start or
 * the calendar to imitate time without frames.
 */
using Zoqa.Engine;

namespace Zoqa.Tests.Level;

public sealed class CardSupplyTests : LevelTest
{
    public CardSupplyTests() => LevelControl.I.EnterLevel();

    static int Supply => ConfigMgr.Instance.settingConfig.addFoolTimerOver;

    static int Waiting => LevelControl.I.Supply.CurWaitCardTimeCount;

    static void AdvanceTime(int seconds)
    {
        for (var i = 0; i < seconds; i++)
            LevelModelChangeCtrl.I.Updata(0, 1);
    }

    [Fact]
    public void Waits_get_longer_until_the_player_gets_extra_cards()
    {
        Assert.Equal((Supply, 0), (LevelControl.I.WaitCardNum, Waiting));
        // Taking the whole supply starts a wait. One second before its end there are still no
        // cards.
        foreach (var minutes in (int[])[1, 1, 2, 2])
        {
            LevelControl.I.Supply.AddWaitCardNum(-Supply);
            Assert.Equal(minutes * 60, Waiting);
            AdvanceTime(minutes * 60 - 1);
            Assert.Equal((0, 1), (LevelControl.I.WaitCardNum, Waiting));
            AdvanceTime(1);
            Assert.Equal((Supply, 0), (LevelControl.I.WaitCardNum, Waiting));
        }

        LevelControl.I.Supply.AddWaitCardNum(-Supply);
        LevelModelChangeCtrl.I.AddWaitCardNumInGame(50, true);
        // Extra cards end the running wait and also reset its length: the next one takes 60
        // seconds again, not 120 or more.
        Assert.Equal((50, 0), (LevelControl.I.WaitCardNum, Waiting));
        LevelControl.I.Supply.AddWaitCardNum(-50);
        Assert.Equal(60, Waiting);
    }

    [Theory]
    [InlineData(-30_000, 30)]
    [InlineData(-200_000, 0)]
    [InlineData(60_000, 0)]
    public void The_wait_continues_while_the_game_is_closed(int begun, int left)
    {
        LevelControl.I.WaitCardNum = 0;
        var record = DataManagerPool.Instance.GetModel<LevelManager>()!;
        // The start is stored in milliseconds, so -30,000 leaves 30 of 60 seconds. A start in the
        // future ends the wait at once.
        record.data.startWaitCardTimeSpan += begun;
        record.OnSave();

        StopProgram();
        StartProgram();

        Assert.Equal(left, Waiting, tolerance: 1);
        Assert.Equal(left == 0 ? Supply : 0, LevelControl.I.WaitCardNum);
    }

    // No frame contains the time asleep, and a window that keeps the focus gets no message about it.
    [Theory]
    [InlineData(30, 30)]
    [InlineData(10_000, 0)]
    [InlineData(-10_000, 59)]
    public void The_wait_continues_while_the_computer_sleeps(int slept, int left)
    {
        LevelControl.I.WaitCardNum = 0;
        Platform.Calendar = () => DateTime.UtcNow.AddSeconds(slept);
        // One frame has to notice the jump of the calendar. If the clock went back, just the
        // second of the frame itself counts, which leaves 59.
        AdvanceTime(1);
        Platform.Calendar = null;

        Assert.Equal(left, Waiting, tolerance: 1);
        Assert.Equal(left == 0 ? Supply : 0, LevelControl.I.WaitCardNum);
    }
}
