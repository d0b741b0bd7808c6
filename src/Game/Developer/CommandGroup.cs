/*
 * Names the groups as constants, because attribute arguments such as those of CommandAttribute
 * must be constant.
 */
namespace Zoqa.Developer;

/// <summary>The pages with commands in the developer tools.</summary>
public static class CommandGroup
{
    public const string Goods = "Goods", Board = "Board", Cities = "Cities", Time = "Time", Daily = "Daily", Party = "Party", Roof = "Roof",
        MoonFair = "Moon Fair", Christmas = "Christmas", CityFairs = "City fairs", Start = "Start", Server = "Server";

    /// <summary>
    /// Has its own order, and a new constant must be added here by hand.
    /// </summary>
    public static readonly string[] All = [Goods, Board, Cities, Time, Daily, Party, Roof, CityFairs, MoonFair, Christmas, Start, Server];
}
