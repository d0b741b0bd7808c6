using static Zoqa.Config.ProcessConst;

namespace Zoqa.Common;

/// <summary>Chooses the variant of the game for this player, which determines its features and tables.</summary>
public sealed class ProcessControl : ControlBase<ProcessControl>
{
    /// <summary>
    /// Name of the preference with which testers join a test group: its number, counted from 1, or 0 for the player's own group.
    /// </summary>
    internal const string GMForceABSelection = nameof(GMForceABSelection);

    const int GoogleShop = 5;

    public CurProcessData CurProcessData { get; private set; } = new(new());

    /// <summary>Number of the app store that the game came from, and of its branch.</summary>
    public (int Type, int Branch) channelInfo { get; private set; }

    public bool InitChannelFinish { get; private set; }

    /// <summary>Whether the player cannot visit completed cities again.</summary>
    public bool isCloseRestartOldLevel { get; set; }

    /// <summary>Whether the language of the game is Chinese.</summary>
    public bool IsCN => LangModule.IsChinese;

    public ChannelType InitChannelData()
    {
        channelInfo = AppInfoManager.GetAppChannel_Override();
        CLog.Log($"当前渠道:{channelInfo.Type}：{channelInfo.Branch}");
        var platform = channelInfo.Type == GoogleShop ? EReleasePlatform.RPGoogle : EReleasePlatform.RPAndroid;
        var channel = (ChannelType)Math.Max(0, (int)ABTestRunTime.SetAB());
        if (UserDataPrefs.GetInt(GMForceABSelection) is not 0 and var forced)
        {
            CLog.Log("GMAB");
            channel = (ChannelType)(forced - 1);
        }
        var row = Tables.dicProcesChannel[(int)platform];
        var process = Tables.dicProcessDy[channel switch
        {
            ChannelType.ChannelB => row.channelB,
            ChannelType.ChannelC => row.channelC,
            ChannelType.ChannelD => row.channelD,
            ChannelType.ChannelE => row.channelE,
            _ => row.channelA,
        }];
        Tables.Process = process;
        CurProcessData = new(process);
        CLog.LogByColor(0, 1, 0, 1, $"当前发布平台为：{platform} 渠道为：{channel} 流程为：{process.ProcessID}");
        InitChannelFinish = true;
        return channel;
    }

    /// <summary>The default value of an online parameter; empty if the parameter is unknown.</summary>
    public string GetOnlineDefaultValue(int id) => Parameter(id)?.DefaultValue(Tables.Process ?? new()) ?? "";

    /// <summary>The value of an online parameter that is fixed in this build; empty if there is none.</summary>
    public string GetOnlineLocalValue(int id) => Parameter(id)?.LocalValue(Tables.Process ?? new()) ?? "";

    static OnlineValueConfig? Parameter(int id) => Tables.dicOnlineValue.GetValueOrDefault(id);
}
