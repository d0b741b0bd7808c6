using Zoqa.Engine.Assets;

namespace Zoqa.Engine.Drawing;

/// <summary>A component that draws something: a <see cref="Renderer"/> in the world, or a graphic on a canvas.</summary>
public abstract class Visual : Component
{
    internal const int LeastEffort = 8_000;

    Look? look;

    /// <summary>Effect with which the visual is drawn, such as grey; null for none.</summary>
    public Look? Look { get => look; set => Change(ref look, value); }

    /// <summary>Area that the visual takes up, in local coordinates.</summary>
    public abstract Rect Bounds { get; }

    /// <summary>Rectangle around everything that the visual draws, including parts outside of its <see cref="Bounds"/>.</summary>
    protected internal virtual Rect Extent => Bounds;

    /// <summary>Fixed cost of drawing the visual, as the number of pixels that could be filled in the same time.</summary>
    internal virtual int Effort => LeastEffort;

    /// <summary>
    /// Adds small areas that together contain everything the visual draws. For visuals that leave most of their
    /// <see cref="Extent"/> empty.
    /// </summary>
    internal virtual void AddSpots(List<Rect> spots) { }

    /// <summary>Draws in local coordinates, y up.</summary>
    protected internal abstract void Draw(Painter painter);

    /// <summary>Texture that the visual shows, if any. When its content changes, the visual is redrawn.</summary>
    protected internal virtual Texture? Source => null;

    /// <summary>Area in which the visual hides everything behind it, in local coordinates.</summary>
    internal virtual Rect Solid => default;

    /// <summary>Increases when the visual moves or looks different.</summary>
    internal virtual int Version => Transform.Version + (Source?.Version ?? 0);

    /// <summary>Increases when the visual looks different, but not when it only moves.</summary>
    internal int LooksVersion => Transform.LooksVersion + (Source?.Version ?? 0);

    /// <summary>Requests a redraw. Call it whenever something changes how the visual looks.</summary>
    protected internal void Redraw() => GameObject?.Redraw();

    /// <summary>Sets a field, and requests a redraw if its value has changed. For property setters.</summary>
    protected void Change<T>(ref T field, T value)
    {
        if (Set(ref field, value))
            Redraw();
    }
}
