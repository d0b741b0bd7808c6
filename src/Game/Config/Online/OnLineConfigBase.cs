using System.Collections.Concurrent;

namespace Zoqa.Config;

/// <summary>
/// A switch or setting that the operator can change without a new build. Its text is the local value of its table row,
/// else the one that the device's services know, else the row's default.
/// </summary>
public abstract class OnLineConfigBase
{
    /// <summary>What the log knows already: some are read several times a second.</summary>
    static readonly ConcurrentDictionary<string, string?> told = [];

    protected OnLineConfigBase(int id) => onlineConfigID = id;

    public int onlineConfigID { get; }

    /// <summary>Null before the game knows which variant it is.</summary>
    public string? onlineValue { get; protected set; }

    public abstract OnLineConfigDataBase ReadConfig();

    /// <summary>Finds the text and the name of the parameter.</summary>
    protected void InitReadConfig(ref string key)
    {
        var row = ConfigMgr.Instance.dicOnlineValue.GetValueOrDefault(onlineConfigID) ?? new();
        key = row.OnlineKey;
        if (ConfigMgr.Instance.Process is not { } process)
            return;
        if (!Resolve("读取本地参数配置", key, row.LocalValue(process))
            && (key == "" || !Resolve("读取在线参数配置", key, GlobalData.Device.GetOnlineConfigParams(key))))
            Resolve("读取默认参数配置", key, row.DefaultValue(process));
    }

    bool Resolve(string source, string key, string? value)
    {
        onlineValue = value;
        if (!told.TryGetValue(source + key, out var last) || last != value)
            CLog.LogByColor(0, 1, 0, 1, $"{source}——key:{key}&value:{told[source + key] = value}");
        return !string.IsNullOrEmpty(value);
    }
}

/// <summary>A parameter with its record.</summary>
public abstract class OnLineConfig<TData> : OnLineConfigBase where TData : OnLineConfigDataBase, new()
{
    protected OnLineConfig(int id) : base(id) => InitReadConfig(ref paramData.key);

    public readonly TData paramData = new();

    /// <summary>Without a text the record stays closed.</summary>
    public override TData ReadConfig()
    {
        if (!string.IsNullOrEmpty(onlineValue))
            Parse(onlineValue, paramData);
        return paramData;
    }

    protected abstract void Parse(string value, TData data);

    /// <summary>The parts of the text; null, with a warning, when they are not as many as the format says.</summary>
    protected string[]? Split(string value, char separator, int least, int most = int.MaxValue)
    {
        var parts = value.Split(separator);
        if (parts.Length >= least && parts.Length <= most)
            return parts;
        CLog.Warning($"{paramData.key}获取的参数格式不对：{value}:{parts.Length}!!!");
        return null;
    }
}

/// <summary>A parameter that only switches something on.</summary>
public abstract class OnLineSwitch<TData>(int id) : OnLineConfig<TData>(id) where TData : OnLineConfigDataBase, new()
{
    protected override void Parse(string value, TData data) => data.isOpen = value.IsOn();
}
