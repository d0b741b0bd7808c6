namespace Zoqa.Engine.UI;

/// <summary>From where a picture fills up; the last two turn about its middle, from the top.</summary>
public enum FillMethod { FromLeft, FromRight, FromBottom, FromTop, Clockwise, CounterClockwise }
