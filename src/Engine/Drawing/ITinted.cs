namespace Zoqa.Engine.Drawing;

/// <summary>A component whose picture is multiplied by a colour: sprites, texts, graphics.</summary>
public interface ITinted
{
    Color Color { get; set; }
}
