namespace Zoqa.LevelUI;

/// <summary>What a tutorial can point at.</summary>
public enum GuideTargetType { None = -1, Box, MilkCup = 101, Garbage, PutCardBtn, ItemBtn, CardArea }
