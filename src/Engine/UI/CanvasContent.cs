using System.Numerics;
using Zoqa.Engine.Drawing;

namespace Zoqa.Engine.UI;

/// <summary>
/// A flat list of everything that a canvas, or a part of it, shows. The list is only rebuilt when the tree has changed.
/// </summary>
sealed class CanvasContent(Component root)
{
    /// <summary>A graphic, or the start or the end of a scope.</summary>
    /// <param name="Counterpart">Index of the end that belongs to this start, or of the start that belongs to this end.</param>
    readonly record struct Step(Graphic? Graphic, bool IsShown, ICanvasScope? Scope, int Counterpart);

    readonly List<Step> steps = [];
    readonly Stack<(float Alpha, Matrix4x4 View)> savedStates = new();

    /// <summary>Graphics that are shown outside the mask around them. They become steps when that mask ends.</summary>
    readonly List<Graphic> outsideGraphics = [];

    /// <summary>Version of the tree of objects from which the list was built.</summary>
    int version = -1;

    /// <summary>Number of masks around the current object while the list is built.</summary>
    int openMasks;

    /// <summary>Increases when something on the canvas moves or looks different.</summary>
    public int Version
    {
        get
        {
            Refresh();
            var sum = 0;
            foreach (var step in steps)
                sum += step.Graphic?.Version ?? 0;
            return sum;
        }
    }

    public void Draw(Painter painter)
    {
        Refresh();
        for (var i = 0; i < steps.Count; i++)
        {
            var step = steps[i];
            if (step.Graphic is { } graphic)
            {
                painter.Tint = graphic.Tint;
                if (step.IsShown)
                    painter.Draw(graphic);
            }
            else if (step.Counterpart > i)
            {
                savedStates.Push((painter.Alpha, painter.View));
                if (!step.Scope!.Open(painter))
                    i = step.Counterpart - 1;
            }
            else
            {
                step.Scope!.Close(painter);
                (painter.Alpha, painter.View) = savedStates.Pop();
            }
        }
        painter.Tint = Color.White;
    }

    /// <summary>Adds the objects under a point of the world to a list, the frontmost one last.</summary>
    public void Raycast(Vector3 world, List<GameObject> hits)
    {
        Refresh();
        for (var i = 0; i < steps.Count; i++)
        {
            var step = steps[i];
            if (step.Graphic is { RaycastTarget: true } graphic && graphic.Hit(graphic.Transform.LocalPoint(world)))
                hits.Add(graphic.GameObject);
            else if (step.Counterpart > i && !step.Scope!.AllowsHit(world))
                i = step.Counterpart;
        }
    }

    void Refresh()
    {
        if (version == root.GameObject.World.HierarchyVersion)
            return;
        version = root.GameObject.World.HierarchyVersion;
        steps.Clear();
        OpenParents(root.Transform.Parent);
        var parentSteps = steps.Count;
        Add(root.GameObject);
        Close(0, parentSteps);
    }

    /// <summary>
    /// Opens the scopes of all parents, because a canvas that is sorted on its own still fades together with them.
    /// </summary>
    void OpenParents(Transform? at)
    {
        if (at == null)
            return;
        OpenParents(at.Parent);
        Open(at.GameObject, true);
    }

    /// <summary>Adds the graphics of an object and of everything below it, within the scopes that the object defines.</summary>
    void Add(GameObject gameObject)
    {
        var mask = gameObject.GetComponent<Mask>() is { IsActiveAndEnabled: true } found ? found : null;
        var outer = steps.Count;
        Open(gameObject, true);
        var graphics = steps.Count;
        AddGraphics(gameObject, mask?.ShowGraphic ?? true);
        var inner = steps.Count;
        Open(gameObject, false);
        var children = steps.Count;
        openMasks += mask == null ? 0 : 1;
        for (var i = 0; i < gameObject.Transform.ChildCount; i++)
        {
            var child = gameObject.Transform.GetChild(i).GameObject;
            if (child.ActiveInHierarchy && child.GetComponent<Canvas>() is not { IsActiveAndEnabled: true, HasOwnPlace: true })
                Add(child);
        }
        Close(inner, children);
        if (mask != null)
            AddOutsideGraphics(mask);
        Close(outer, graphics);
    }

    /// <summary>
    /// Adds the graphics that are shown outside a mask. They can be drawn last, because they never overlap the graphics inside.
    /// </summary>
    void AddOutsideGraphics(Mask mask)
    {
        openMasks--;
        if (outsideGraphics.Count == 0)
            return;
        var scope = steps.Count;
        steps.Add(new(null, false, mask.Outside, 0));
        foreach (var graphic in outsideGraphics)
            steps.Add(new(graphic, true, null, 0));
        outsideGraphics.Clear();
        Close(scope, scope + 1);
    }

    void AddGraphics(GameObject gameObject, bool shown)
    {
        for (var i = 0; i < gameObject.Components.Count; i++)
            if (gameObject.Components[i] is not Graphic { IsActiveAndEnabled: true } graphic)
                continue;
            else if (graphic.OutsideMask && openMasks > 0)
                outsideGraphics.Add(graphic);
            else
                steps.Add(new(graphic, shown, null, 0));
    }

    /// <summary>Opens the scopes that an object defines.</summary>
    /// <param name="includesOwner">Whether to open those that include the object's own graphics, or the others.</param>
    void Open(GameObject gameObject, bool includesOwner)
    {
        for (var i = 0; i < gameObject.Components.Count; i++)
        {
            var component = gameObject.Components[i];
            if (!component.IsActiveAndEnabled)
                continue;
            if (component is ICanvasScope scope && scope.IncludesOwner == includesOwner)
                steps.Add(new(null, false, scope, 0));
            if (component is Selectable widget && !includesOwner)
                steps.Add(new(null, false, widget.ContentScope, 0));
        }
    }

    /// <summary>Closes the scopes that were opened in a range of steps, starting with the last one.</summary>
    void Close(int from, int to)
    {
        while (--to >= from)
        {
            steps.Add(steps[to] with { Counterpart = to });
            steps[to] = steps[to] with { Counterpart = steps.Count - 1 };
        }
    }
}
