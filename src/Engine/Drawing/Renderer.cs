using Zoqa.Engine.UI;

namespace Zoqa.Engine.Drawing;

/// <summary>
/// A visual that is sorted on its own: a sprite, a text in the world, particles, a line, or a canvas with everything on it. A
/// camera draws its renderers by sorting layer, then sorting order, then position in the tree. Local coordinates are in world
/// units.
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

    /// <summary>Whether the renderer is sorted on its own. If not, it is drawn as a part of the canvas around it.</summary>
    internal virtual bool HasOwnPlace => true;

    /// <summary>Whether the renderer is drawn above everything that cameras show, in a fixed place on the screen.</summary>
    internal virtual bool IsOverlay => false;

    internal virtual bool IsSeenBy(Camera camera) => !IsOverlay && camera.Sees(GameObject);

    /// <summary>Draws the renderer, or each graphic of a canvas.</summary>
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

    /// <summary>The button that the renderer is a part of, if any. Both shrink while the button is pressed.</summary>
    internal ICanvasScope? Button { get; set; }

    /// <summary>Position among all renderers in the tree. Sorts those with the same sorting layer and order.</summary>
    internal int PlaceInTree { get; set; }

    /// <summary>Sorts from back to front.</summary>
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
