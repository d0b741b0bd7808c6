namespace Zoqa.Level;

/// <summary>The kinds of levels that are played on the board.</summary>
public enum LevelMode { Main, CityEvent, MidAutumn, Christmas, WeekChallenge, Stack }
