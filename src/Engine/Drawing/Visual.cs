using Zoqa.Engine.Assets;

namespace Zoqa.Engine.Drawing;

/// <summary>A component that can be seen: a <see cref="Renderer"/> in the world or a graphic on a canvas.</summary>
public abstract class Visual : Component
{
    internal const int LeastEffort = 8_000;

    Look? look;

    public Look? Look { get => look; set => Change(ref look, value); }

    /// <summary>What it covers, in its own space.</summary>
    public abstract Rect Bounds { get; }

    /// <summary>Holds everything that it draws, also what sticks out of its bounds.</summary>
    protected internal virtual Rect Extent => Bounds;

    /// <summary>What drawing it costs besides its pixels, in pixels.</summary>
    internal virtual int Effort => LeastEffort;

    /// <summary>Adds the spots that it covers when most of its extent stays empty.</summary>
    internal virtual void AddSpots(List<Rect> spots) { }

    /// <summary>Draws in this object's own space, y up.</summary>
    protected internal abstract void Draw(Painter painter);

    /// <summary>The texture that it shows, if that may change by itself.</summary>
    protected internal virtual Texture? Source => null;

    /// <summary>The part of its bounds that hides everything behind it.</summary>
    internal virtual Rect Solid => default;

    /// <summary>Rises when it looks different.</summary>
    internal virtual int Version => Transform.Version + (Source?.Version ?? 0);

    /// <summary>Rises when it looks different in another way than by its place in the world.</summary>
    internal int Looks => Transform.Looks + (Source?.Version ?? 0);

    /// <summary>Call when the picture changes.</summary>
    protected internal void Redraw() => GameObject?.Redraw();

    /// <summary>For setters that change the picture.</summary>
    protected void Change<T>(ref T field, T value)
    {
        if (Set(ref field, value))
            Redraw();
    }
}
