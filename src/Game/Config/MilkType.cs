namespace Zoqa.Config;

/// <summary>The modes of the game that have their own cities and drinks.</summary>
public enum MilkType { MainGame, CityEvent, MidAutumn, StackHigh, Christmas }
