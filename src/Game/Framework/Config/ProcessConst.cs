namespace Zoqa.Config;

/// <summary>The table sets that a variant of the game chooses from.</summary>
public static class ProcessConst
{
    public enum ConfigResType { Config, ConfigB, ConfigC, ConfigD, Config_MapStartUS, Config_MapStartJA }

    /// <summary>The tables that a set can replace.</summary>
    public enum ConfigType { MilkTeaConfig = 1, GradesConfig, BoxStateConfig, CityConfigRes }

    /// <summary>Where the set lies; empty for the base set, which is always loaded.</summary>
    public static string GetResLoadPath(ConfigResType set) => Enum.IsDefined(set) && set != ConfigResType.Config ? "data/" + set : "";
}
