using Zoqa.Engine;

namespace GameFrame;

/// <summary>Marks the button of a screen that Escape presses: its cross or its arrow back.</summary>
public sealed class BackKey : Component;
