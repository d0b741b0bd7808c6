namespace Zoqa.Config;

/// <summary>What the variants of the game are made of.</summary>
public static class ProcessConst
{
    /// <summary>The groups of players that a test tells apart.</summary>
    public enum ChannelType { NoAB = -1, ChannelA, ChannelB, ChannelC, ChannelD, ChannelE }

    public enum ConfigResType { Config, ConfigB, ConfigC, ConfigD, Config_MapStartUS, Config_MapStartJA }

    /// <summary>The tables that a set can replace.</summary>
    public enum ConfigType { MilkTeaConfig = 1, GradesConfig, BoxStateConfig, CityConfigRes }

    /// <summary>Where the set lies; empty for the base set, which is always loaded.</summary>
    public static string GetResLoadPath(ConfigResType set) => Enum.IsDefined(set) && set != ConfigResType.Config ? "data/" + set : "";
}
