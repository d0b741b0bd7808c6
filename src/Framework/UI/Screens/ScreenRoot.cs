using Zoqa.Engine;

namespace GameFrame;

/// <summary>Links the objects of a screen to its code.</summary>
sealed class ScreenRoot : Component
{
    [Runtime] public BaseUI? Screen { get; set; }
}
