namespace Zoqa.Engine.UI;

/// <summary>
/// Direction in which an image is filled. <see cref="Clockwise"/> and <see cref="CounterClockwise"/> begin at the top and go
/// around its centre.
/// </summary>
public enum FillMethod { FromLeft, FromRight, FromBottom, FromTop, Clockwise, CounterClockwise }
