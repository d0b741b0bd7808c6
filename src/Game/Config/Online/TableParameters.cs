using static Zoqa.Config.ProcessConst;

namespace Zoqa.Config;

/// <summary>The city where the journey begins, if the build has tables for several. <c>isOpen</c> is always true.</summary>
public sealed class ZoqaMapStartParam() : OnLineConfig<ZoqaMapStartParamData>(1020)
{
    protected override void Parse(string value, ZoqaMapStartParamData data) =>
        data.mapStartType = value.IsOn() ? MapStartType.US : MapStartType.Jan;
}

public sealed class ZoqaMapStartParamData : OnLineConfigDataBase
{
    public MapStartType mapStartType = MapStartType.Jan;

    public ZoqaMapStartParamData() => isOpen = true;
}

/// <summary>Chooses the sets from which tables are read. Format: "table_set/table_set/...", with their numbers.</summary>
public sealed class ZoqaConfigControl() : OnLineConfig<ZoqaConfigControlData>(1005)
{
    protected override void Parse(string value, ZoqaConfigControlData data)
    {
        data.isOpen = true;
        foreach (var pair in value.Split('/'))
            if (pair.Split('_') is [var table, var set])
                ZoqaConfigControlData.Add(data.configResTypeRcord, (ConfigResType)set.ToInt(), (ConfigType)table.ToInt());
    }
}

public sealed class ZoqaConfigControlData : OnLineConfigDataBase
{
    /// <summary>The tables that are read from each set.</summary>
    public Dictionary<ConfigResType, List<ConfigType>> configResTypeRcord = [];

    internal static void Add(Dictionary<ConfigResType, List<ConfigType>> sets, ConfigResType set, ConfigType table)
    {
        if (!sets.TryGetValue(set, out var tables))
            sets.Add(set, tables = []);
        if (!tables.Contains(table))
            tables.Add(table);
    }
}

/// <summary>Pairs of guests that are swapped. Format: "open_guest/guest;guest/guest;...".</summary>
public sealed class ZoqaNewCharacterParam() : OnLineConfig<ZoqaNewCharacterParamData>(1036)
{
    protected override void Parse(string value, ZoqaNewCharacterParamData data)
    {
        if (value.Split('_') is not [var open, var pairs])
            return;
        data.isOpen = open.IsOn();
        foreach (var pair in pairs.Split(';'))
            if (pair.Split('/') is [var one, var other])
                data.characterMapDic.TryAdd(one.ToInt(), other.ToInt());
    }
}

public sealed class ZoqaNewCharacterParamData : OnLineConfigDataBase
{
    public Dictionary<int, int> characterMapDic = [];
}

/// <summary>Another background for the first city. It must be one that the build contains.</summary>
public sealed class ZoqaCitybg1Param() : OnLineConfig<ZoqaCitybg1ParamData>(1024)
{
    protected override void Parse(string value, ZoqaCitybg1ParamData data)
    {
        if (ResRecordAssetToolCreate.I?.legBgNameList.Contains(value) != true)
            return;
        data.isOpen = true;
        data.imgName = value;
    }
}

public sealed class ZoqaCitybg1ParamData : OnLineConfigDataBase
{
    public string imgName = "";
}
