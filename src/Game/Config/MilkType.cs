namespace Zoqa.Config;

/// <summary>The modes of the game that have cities and drinks of their own.</summary>
public enum MilkType { MainGame, CityEvent, MidAutumn, StackHigh, Christmas }
