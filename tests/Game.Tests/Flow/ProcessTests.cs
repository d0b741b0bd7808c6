/*
 * Checks how a forced test group leads to a channel, a process row and an online default value.
 * The constructor puts rows of its own into the tables, the test stores the group and calls
 * InitChannelData, and Dispose takes the rows out again.
 */
using Zoqa.Tests.Config;
using static Zoqa.Config.ProcessConst;

namespace Zoqa.Tests.Flow;

public sealed class ProcessTests : SavedDataTest
{
    readonly ConfigMgr tables = AuthoredTables.Load();
    readonly ProcesChannelConfig rowBefore;

    public ProcessTests()
    {
        // Read before the next line replaces the row, because Dispose puts it back.
        rowBefore = tables.dicProcesChannel[(int)EReleasePlatform.RPGoogle];
        tables.dicProcesChannel[(int)EReleasePlatform.RPGoogle] = new() { channelA = 1, channelC = 7 };
        // Group 3 ends here: channelC of the row above is 7, and this process yields
        // defaultValueB, "b".
        tables.dicProcessDy[7] = new() { ProcessID = 7, isOpenHangUpProfit = 1, onlineDefaultValue = 1 };
        tables.dicOnlineValue[-1] = new() { defaultValueA = "a", defaultValueB = "b" };
    }

    public override void Dispose()
    {
        ProcessControl.I.OnDispose();
        tables.Process = null;
        tables.dicProcesChannel[(int)EReleasePlatform.RPGoogle] = rowBefore;
        tables.dicProcessDy.Remove(7);
        tables.dicOnlineValue.Remove(-1);
        base.Dispose();
    }

    [Theory]
    [InlineData(0, ChannelType.ChannelA, 1, "a")]
    [InlineData(1, ChannelType.ChannelA, 1, "a")]
    [InlineData(3, ChannelType.ChannelC, 7, "b")]
    public void Test_group_of_the_player_selects_the_variant(int forced, ChannelType channel, int process, string parameter)
    {
        UserDataPrefs.SetInt("GMForceABSelection", forced);

        Assert.Equal(channel, ProcessControl.I.InitChannelData());

        Assert.Equal(process, tables.Process!.ProcessID);
        Assert.Equal(parameter, ProcessControl.I.GetOnlineDefaultValue(-1));
    }
}
