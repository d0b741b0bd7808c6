namespace Zoqa.Christmas;

/// <summary>Where the player got gingerbread. Reports contain these values as numbers.</summary>
enum GingerbreadSource { TeaStand, Socks, Tree, Sleigh, ChristmasDay }
