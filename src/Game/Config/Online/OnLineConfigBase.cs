using System.Collections.Concurrent;

namespace Zoqa.Config;

/// <summary>
/// A switch or setting that the operator can change without a new build. Its text is the local value in its table row, otherwise
/// the operator's value, otherwise the default in the row.
/// </summary>
public abstract class OnLineConfigBase
{
    /// <summary>
    /// The last value that was logged for each parameter. Some parameters are read several times a second, so only changes are
    /// logged.
    /// </summary>
    static readonly ConcurrentDictionary<string, string?> logged = [];

    protected OnLineConfigBase(int id) => onlineConfigID = id;

    public int onlineConfigID { get; }

    /// <summary>Text of the parameter; null until the variant of the game is known.</summary>
    public string? onlineValue { get; protected set; }

    public abstract OnLineConfigDataBase ReadConfig();

    /// <summary>Finds the name and the text of the parameter.</summary>
    protected void InitReadConfig(ref string key)
    {
        var row = Tables.dicOnlineValue.GetValueOrDefault(onlineConfigID) ?? new();
        key = row.OnlineKey;
        if (Tables.Process is not { } process)
            return;
        if (SetValue("读取本地参数配置", key, row.LocalValue(process)))
            return;
        if (key != "" && SetValue("读取在线参数配置", key, GlobalData.Device.GetOnlineConfigParams(key)))
            return;
        SetValue("读取默认参数配置", key, row.DefaultValue(process));
    }

    /// <param name="source">Says in the log where the value is from.</param>
    /// <returns>Whether there is a value.</returns>
    bool SetValue(string source, string key, string? value)
    {
        onlineValue = value;
        if (!logged.TryGetValue(source + key, out var last) || last != value)
        {
            logged[source + key] = value;
            CLog.LogByColor(0, 1, 0, 1, $"{source}——key:{key}&value:{value}");
        }
        return !string.IsNullOrEmpty(value);
    }
}

/// <summary>A parameter, with the data that is read from its text.</summary>
public abstract class OnLineConfig<TData> : OnLineConfigBase where TData : OnLineConfigDataBase, new()
{
    protected OnLineConfig(int id) : base(id) => InitReadConfig(ref paramData.key);

    public readonly TData paramData = new();

    /// <summary>Reads the text into <see cref="paramData"/>. If there is no text, the data stays closed.</summary>
    public override TData ReadConfig()
    {
        if (!string.IsNullOrEmpty(onlineValue))
            Parse(onlineValue, paramData);
        return paramData;
    }

    protected abstract void Parse(string value, TData data);

    /// <summary>Splits the text into parts. Returns null and logs a warning if their number is wrong.</summary>
    protected string[]? Split(string value, char separator, int least, int most = int.MaxValue)
    {
        var parts = value.Split(separator);
        if (parts.Length >= least && parts.Length <= most)
            return parts;
        CLog.Warning($"{paramData.key}获取的参数格式不对：{value}:{parts.Length}!!!");
        return null;
    }
}

/// <summary>A parameter that only switches a feature on or off.</summary>
public abstract class OnLineSwitch<TData>(int id) : OnLineConfig<TData>(id) where TData : OnLineConfigDataBase, new()
{
    protected override void Parse(string value, TData data) => data.isOpen = value.IsOn();
}
