namespace Zoqa.Config;

/// <summary>The event that a line of a story belongs to.</summary>
public enum ChatBelongType { CityEvent = 1000, MidAct = 2001, ChristmasAct = 2002 }
