using Zoqa.Engine;

namespace GameFrame;

/// <summary>Marks the button that Escape presses on a screen: its cross or its back arrow.</summary>
public sealed class BackKey : Component;
