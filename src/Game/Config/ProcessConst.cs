namespace Zoqa.Config;

/// <summary>Test groups, table sets and tables, which make up the variants of the game.</summary>
public static class ProcessConst
{
    /// <summary>Groups of players in a test.</summary>
    public enum ChannelType { NoAB = -1, ChannelA, ChannelB, ChannelC, ChannelD, ChannelE }

    public enum ConfigResType { Config, ConfigB, ConfigC, ConfigD, Config_MapStartUS, Config_MapStartJA }

    /// <summary>The tables that a set can replace.</summary>
    public enum ConfigType { MilkTeaConfig = 1, GradesConfig, BoxStateConfig, CityConfigRes }

    /// <summary>Path of the bundle with a table set; empty for the base set, which is always loaded.</summary>
    public static string GetResLoadPath(ConfigResType set) => Enum.IsDefined(set) && set != ConfigResType.Config ? "data/" + set : "";
}
