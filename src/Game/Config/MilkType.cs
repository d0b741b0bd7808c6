namespace Zoqa.Config;

/// <summary>
/// The modes of the game that have their own cities and drinks. Saved ids end with these numbers, so add new modes at the end.
/// There is room for ten.
/// </summary>
public enum MilkType { MainGame, CityEvent, MidAutumn, StackHigh, Christmas }
