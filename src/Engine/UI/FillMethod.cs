namespace Zoqa.Engine.UI;

/// <summary>Direction in which an image is filled. The last two begin at the top and go around its centre.</summary>
public enum FillMethod { FromLeft, FromRight, FromBottom, FromTop, Clockwise, CounterClockwise }
