namespace Zoqa.Christmas;

/// <summary>Where the player got gingerbread. Reports contain these values as numbers.</summary>
enum GingerbreadSource { Stall, Socks, Tree, Sleigh, ChristmasDay }
