namespace Zoqa.Engine;

/// <summary>Thrown if no window can be opened, for example because there is no display. The message gives the reason.</summary>
public sealed class NoWindowException(string message) : Exception(message);
