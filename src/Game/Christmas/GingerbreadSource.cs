namespace Zoqa.Christmas;

/// <summary>Where gingerbread comes from, by the numbers that reports know.</summary>
enum GingerbreadSource { Stall, Socks, Tree, Sleigh, ChristmasDay }
