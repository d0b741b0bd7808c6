using Zoqa.Engine.UI;

namespace Zoqa.Engine.Drawing;

/// <summary>
/// Something that takes a place of its own in the one sorted list of a camera: a sprite, a world text, particles,
/// a line, or a canvas with everything on it. One unit of its space is a world unit.
/// </summary>
public abstract class Renderer : Visual, IComparable<Renderer>
{
    string sortingLayer = SortingLayers.Names[0];
    int sortingOrder;

    public string SortingLayer
    {
        get => sortingLayer;
        set
        {
            if (sortingLayer != value)
                LayerIndex = SortingLayers.IndexOf(value);
            Rearrange(ref sortingLayer, value);
        }
    }

    public int SortingOrder { get => sortingOrder; set => Rearrange(ref sortingOrder, value); }

    /// <summary>False for a canvas that is drawn as a part of another.</summary>
    internal virtual bool HasOwnPlace => true;

    /// <summary>Lies over all that cameras show, and is seen through <see cref="View.Overlay"/>.</summary>
    internal virtual bool IsOverlay => false;

    internal virtual bool IsSeenBy(Camera camera) => !IsOverlay && camera.Sees(GameObject);

    /// <summary>A canvas lets the painter draw everything on it one by one.</summary>
    internal virtual void Show(Painter painter)
    {
        if (Button == null)
        {
            painter.Draw(this);
            return;
        }
        var view = painter.View;
        Button.Open(painter);
        painter.Draw(this);
        painter.View = view;
    }

    internal int LayerIndex { get; private set; }

    /// <summary>The button of the world that it is a part of, and is squeezed with.</summary>
    internal ICanvasScope? Button { get; set; }

    /// <summary>Decides between renderers of the same layer and order.</summary>
    internal int PlaceInTree { get; set; }

    /// <summary>What lies farther back comes first.</summary>
    public int CompareTo(Renderer? other)
    {
        if (other == null)
            return 1;
        var byLayer = LayerIndex.CompareTo(other.LayerIndex);
        if (byLayer != 0)
            return byLayer;
        var byOrder = sortingOrder.CompareTo(other.sortingOrder);
        return byOrder != 0 ? byOrder : PlaceInTree.CompareTo(other.PlaceInTree);
    }
}
