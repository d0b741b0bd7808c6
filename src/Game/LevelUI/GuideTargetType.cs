namespace Zoqa.LevelUI;

/// <summary>The things that a step of the tutorial can point at.</summary>
public enum GuideTargetType { None = -1, Box, MilkCup = 101, Garbage, PutCardBtn, ItemBtn, CardArea }
