namespace Zoqa.Engine.UI;

/// <summary>Lays out what has changed, once a frame before drawing, or at once when asked.</summary>
public static class Layout
{
    /// <summary>The sizes that this object gives itself, or its place among others, may have changed.</summary>
    public static void Changed(Component element)
    {
        element.GameObject?.World.Redraw();
    }
}
