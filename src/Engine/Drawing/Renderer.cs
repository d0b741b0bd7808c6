namespace Zoqa.Engine.Drawing;

/// <summary>
/// Something that takes a place of its own in the one sorted list of a camera: a sprite, a world text, particles,
/// a line, or a canvas with everything on it.
/// </summary>
public abstract class Renderer : Component
{
    string sortingLayer = SortingLayers.Names[0];
    int sortingOrder;

    public string SortingLayer
    {
        get => sortingLayer;
        set
        {
            if (sortingLayer == value)
                return;
            (sortingLayer, LayerIndex) = (value, SortingLayers.IndexOf(value));
            OrderChanged();
        }
    }

    public int SortingOrder
    {
        get => sortingOrder;
        set
        {
            if (sortingOrder == value)
                return;
            sortingOrder = value;
            OrderChanged();
        }
    }

    internal int LayerIndex { get; private set; }

    /// <summary>False for a canvas that is drawn as a part of another, or over all cameras.</summary>
    internal virtual bool HasOwnPlace => true;

    /// <summary>Draws in this object's own space, y up, one unit a world unit.</summary>
    protected internal abstract void Draw(Painter painter);

    /// <summary>Call from every setter that changes the picture.</summary>
    protected void Redraw() => GameObject?.World.Redraw();

    void OrderChanged() => GameObject?.World.HierarchyChanged();
}
