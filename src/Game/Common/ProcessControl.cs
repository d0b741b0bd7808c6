using static Zoqa.Config.ProcessConst;

namespace Zoqa.Common;

/// <summary>Chooses the variant of the game that this player gets: which features are on and which tables hold.</summary>
public sealed class ProcessControl : ControlBase<ProcessControl>
{
    /// <summary>Lets testers join a group: its number counted from 1, 0 for the real one.</summary>
    internal const string GMForceABSelection = nameof(GMForceABSelection);

    const int GoogleShop = 5;

    public CurProcessData CurProcessData { get; private set; } = new(new());

    /// <summary>The shop's number and that of its branch.</summary>
    public (int Type, int Branch) channelInfo { get; private set; }

    public bool InitChannelFinish { get; private set; }

    /// <summary>The map does not lead back into cities that are finished.</summary>
    public bool isCloseRestartOldLevel { get; set; }

    /// <summary>The player reads Chinese.</summary>
    public bool IsCN => LangModule.IsChinese;

    static ConfigMgr Tables => ConfigMgr.Instance;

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
        (Tables.Process, CurProcessData) = (process, new(process));
        CLog.LogByColor(0, 1, 0, 1, $"当前发布平台为：{platform} 渠道为：{channel} 流程为：{process.ProcessID}");
        InitChannelFinish = true;
        return channel;
    }

    /// <summary>What a parameter says when nobody sets it; empty for an unknown one.</summary>
    public string GetOnlineDefaultValue(int id) => Parameter(id)?.DefaultValue(Tables.Process ?? new()) ?? "";

    /// <summary>What the build itself says about a parameter.</summary>
    public string GetOnlineLocalValue(int id) => Parameter(id)?.LocalValue(Tables.Process ?? new()) ?? "";

    static OnlineValueConfig? Parameter(int id) => Tables.dicOnlineValue.GetValueOrDefault(id);
}
