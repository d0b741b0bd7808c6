namespace Zoqa.Engine.Drawing;

/// <summary>A component that can be tinted: its picture is multiplied by a colour.</summary>
public interface ITinted
{
    Color Color { get; set; }
}
