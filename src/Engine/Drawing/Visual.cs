namespace Zoqa.Engine.Drawing;

/// <summary>A component that can be seen: a <see cref="Renderer"/> in the world or a graphic on a canvas.</summary>
public abstract class Visual : Component
{
    Look? look;

    [Runtime]
    public Look? Look
    {
        get => look;
        set
        {
            if (Set(ref look, value))
                Redraw();
        }
    }

    /// <summary>What it covers, in its own space.</summary>
    public abstract Rect Bounds { get; }

    /// <summary>Draws in this object's own space, y up.</summary>
    protected internal abstract void Draw(Painter painter);

    /// <summary>Call from every setter that changes the picture.</summary>
    protected void Redraw() => GameObject?.World.Redraw();
}
