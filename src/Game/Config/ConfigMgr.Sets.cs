using Zoqa.Engine.Assets;
using static Zoqa.Config.ProcessConst;

namespace Zoqa.Config;

// Replaces tables, once the variant of the game for this player is known.
public sealed partial class ConfigMgr
{
    bool areCharactersSwapped;

    /// <summary>The variant of the game; null until it is chosen after the login.</summary>
    public ProcessDyConfig? Process { get; set; }

    /// <summary>Saves where the player's journey begins, unless this was saved before. Returns the saved start.</summary>
    public Func<MapStartType, MapStartType> KeepMapStart { get; set; } = static start => start;

    /// <summary>Replaces tables, and builds the lists that depend on them. Calls back when everything is ready.</summary>
    public async void DealZoqaConfigControl_Online(Action onReady)
    {
        try
        {
            switch (KeepMapStart(ChooseMapStart()))
            {
                case MapStartType.US:
                    CLog.Log("当前起点为美国");
                    await ReplaceConfig_StartUS(ConfigResType.Config_MapStartUS);
                    break;
                case MapStartType.Jan:
                    CLog.Log("当前起点为日本");
                    await ReplaceConfig_StartUS(ConfigResType.Config_MapStartJA);
                    break;
                default:
                    CLog.Log("当前起点为北京");
                    break;
            }
            await ReplaceConfigByChannel();
            RebuildDerivedTables();
        }
        catch (Exception error)
        {
            CLog.Error("The tables cannot be made ready: " + error);
        }
        onReady();
    }

    /// <summary>
    /// Returns where the journey begins. This depends on the tables in the build; if it has those of both starts, the operator
    /// decides.
    /// </summary>
    static MapStartType ChooseMapStart()
    {
        if (ResRecordAssetToolCreate.I is not { } record)
        {
            CLog.Error("配置表记录文件不存在！！！");
            return MapStartType.Jan;
        }
        CLog.Log($"当前记录的配置文件：[{string.Join(",", record.configResTypes)}]");
        return (Has(record, ConfigResType.Config_MapStartJA), Has(record, ConfigResType.Config_MapStartUS)) switch
        {
            (true, false) => MapStartType.Jan,
            (false, true) => MapStartType.US,
            (false, false) => MapStartType.None,
            _ => new ZoqaMapStartParam().ReadConfig().mapStartType,
        };
    }

    Task ReplaceConfig_StartUS(ConfigResType set) => Apply(set, bundle =>
    {
        ConfigRead.ReplaceConfig(dicOrders, bundle);
        ConfigRead.ReplaceConfig(dicCharacterImg, bundle);
        ConfigRead.ReplaceConfig(dicFormulation, bundle);
        ConfigRead.ReplaceConfig(dicCity, bundle);
        ConfigRead.ReplaceConfig(dicGrades, bundle);
        ConfigRead.ReplaceConfig(dicBoxState, bundle);
        ConfigRead.ReplaceConfig(dicMilkTea, bundle);
    });

    async Task ReplaceConfigByChannel()
    {
        foreach (var (set, tables) in SetsOfChannel())
        {
            if (set is not (ConfigResType.ConfigB or ConfigResType.ConfigC or ConfigResType.ConfigD))
                continue;
            if (ResRecordAssetToolCreate.I is not { } record || !Has(record, set))
                CLog.Log("分渠道读表——不存在配置表:" + GetResLoadPath(set));
            else
                await Apply(set, bundle => tables.ForEach(table => Replace(table, bundle)));
        }
    }

    /// <summary>The table sets to use. The operator's choice overrides that of the variant.</summary>
    Dictionary<ConfigResType, List<ConfigType>> SetsOfChannel()
    {
        var sets = new ZoqaConfigControl().ReadConfig().configResTypeRcord;
        if (Process == null)
            return sets;
        var handled = sets.Values.SelectMany(tables => tables).ToHashSet();
        foreach (var (table, set) in (ReadOnlySpan<(ConfigType, int)>)
            [
                (ConfigType.MilkTeaConfig, Process.MilkTeaConfigRes), (ConfigType.GradesConfig, Process.GradesConfigRes),
                (ConfigType.BoxStateConfig, Process.BoxStateConfigRes), (ConfigType.CityConfigRes, Process.CityConfigRes),
            ])
            if (!handled.Contains(table))
                ZoqaConfigControlData.Add(sets, (ConfigResType)set, table);
        return sets;
    }

    void Replace(ConfigType table, Bundle bundle)
    {
        CLog.Log($"分渠道读表——重新读取配置：{table}");
        switch (table)
        {
            case ConfigType.MilkTeaConfig:
                ConfigRead.ReplaceConfig(dicMilkTea, bundle);
                break;
            case ConfigType.GradesConfig:
                ConfigRead.ReplaceConfig(dicGrades, bundle);
                break;
            case ConfigType.BoxStateConfig:
                ConfigRead.ReplaceConfig(dicBoxState, bundle);
                break;
            case ConfigType.CityConfigRes:
                ConfigRead.ReplaceConfig(dicCity, bundle);
                break;
        }
    }

    static bool Has(ResRecordAssetTool record, ConfigResType set) => record.configResTypes.Contains(set.ToString());

    /// <summary>Opens a table set while its tables are read. If the set is missing, nothing changes.</summary>
    static async Task Apply(ConfigResType set, Action<Bundle> replace)
    {
        var path = GetResLoadPath(set);
        CLog.Log("分渠道读表——开始加载配置表:" + path);
        if (await AssetBundleManager.LoadAssetBundleAsync(AssetPath.Bundle(path)) is not { } loaded)
        {
            CLog.Error("分渠道读表——ResourcesInfo为NULL");
            return;
        }
        replace(loaded.m_AssetBundle);
        AssetBundleManager.UnloadAssetBundle(loaded.m_assetBundleName);
    }

    /// <summary>
    /// Swaps new guests with others, if the operator wants this. Done only once, because it changes the tables.
    /// </summary>
    void ApplyNewCharacterSwap()
    {
        if (areCharactersSwapped || new ZoqaNewCharacterParam().ReadConfig() is not { isOpen: true } swap)
            return;
        areCharactersSwapped = true;
        foreach (var (one, other) in swap.characterMapDic)
            if (dicCharacterImg.TryGetValue(one, out var a) && dicCharacterImg.TryGetValue(other, out var b)
                && a.unlockLevel >= 0 && b.unlockLevel >= 0)
            {
                if (a.unlockLevel > 0 && b.unlockLevel > 0)
                    (a.unlockLevel, b.unlockLevel) = (b.unlockLevel, a.unlockLevel);
                if (a.sortValue > 0 && b.sortValue > 0)
                    (a.sortValue, b.sortValue) = (b.sortValue, a.sortValue);
                (a.Body, b.Body) = (b.Body, a.Body);
                if (dicCharacterInfo.TryGetValue(one, out var first) && dicCharacterInfo.TryGetValue(other, out var second))
                {
                    (dicCharacterInfo[one], dicCharacterInfo[other]) = (second, first);
                    (first.id, second.id) = (second.id, first.id);
                }
            }
    }
}
