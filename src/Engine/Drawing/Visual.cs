using Zoqa.Engine.Assets;

namespace Zoqa.Engine.Drawing;

/// <summary>A component that can be seen: a <see cref="Renderer"/> in the world or a graphic on a canvas.</summary>
public abstract class Visual : Component
{
    Look? look;
    int version;

    public Look? Look { get => look; set => Change(ref look, value); }

    /// <summary>The last picture in which it looked different from before.</summary>
    internal int ChangedAt { get; private set; }

    /// <summary>What it covers, in its own space.</summary>
    public abstract Rect Bounds { get; }

    /// <summary>Draws in this object's own space, y up.</summary>
    protected internal abstract void Draw(Painter painter);

    /// <summary>The texture that it shows, if that may change by itself.</summary>
    protected internal virtual Texture? Source => null;

    /// <summary>Rises when it looks different.</summary>
    internal virtual int Version => Transform.Version + (Source?.Version ?? 0);

    /// <summary>Finds out whether it looks different in this picture.</summary>
    internal void Compare(int picture)
    {
        if (Set(ref version, Version))
            ChangedAt = picture;
    }

    /// <summary>Call when the picture changes.</summary>
    protected internal void Redraw() => GameObject?.Redraw();

    /// <summary>For setters that change the picture.</summary>
    protected void Change<T>(ref T field, T value)
    {
        if (Set(ref field, value))
            Redraw();
    }
}
