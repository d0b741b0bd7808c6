using System.Numerics;
using Zoqa.Engine.Drawing;

namespace Zoqa.Engine.UI;

/// <summary>What a canvas or a part of it shows, as a flat list that is made anew only when the tree has changed.</summary>
sealed class CanvasContent(Component root)
{
    /// <summary>A graphic; or the start of a scope, which knows its end; or an end, which knows its start.</summary>
    readonly record struct Step(Graphic? Graphic, bool IsShown, ICanvasScope? Scope, int Other);

    readonly List<Step> steps = [];
    readonly Stack<(float Alpha, Matrix4x4 View)> before = new();
    readonly List<Graphic> outside = [];
    int version = -1, masks;

    /// <summary>Rises when something on the canvas looks different.</summary>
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
            else if (step.Other > i)
            {
                before.Push((painter.Alpha, painter.View));
                if (!step.Scope!.Open(painter))
                    i = step.Other - 1;
            }
            else
            {
                step.Scope!.Close(painter);
                (painter.Alpha, painter.View) = before.Pop();
            }
        }
        painter.Tint = Color.White;
    }

    /// <summary>Adds what lies under a point of the world, the front-most last.</summary>
    public void Raycast(Vector3 world, List<GameObject> hits)
    {
        Refresh();
        for (var i = 0; i < steps.Count; i++)
        {
            var step = steps[i];
            if (step.Graphic is { RaycastTarget: true } graphic && graphic.Hit(graphic.Transform.LocalPoint(world)))
                hits.Add(graphic.GameObject);
            else if (step.Other > i && !step.Scope!.Lets(world))
                i = step.Other;
        }
    }

    void Refresh()
    {
        if (version == root.GameObject.World.HierarchyVersion)
            return;
        version = root.GameObject.World.HierarchyVersion;
        steps.Clear();
        OpenAround(root.Transform.Parent);
        var around = steps.Count;
        Add(root.GameObject);
        Close(0, around);
    }

    /// <summary>A canvas that is sorted on its own still fades with what it is a part of.</summary>
    void OpenAround(Transform? at)
    {
        if (at == null)
            return;
        OpenAround(at.Parent);
        Open(at.GameObject, true);
    }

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
        masks += mask == null ? 0 : 1;
        for (var i = 0; i < gameObject.Transform.ChildCount; i++)
        {
            var child = gameObject.Transform.GetChild(i).GameObject;
            if (child.ActiveInHierarchy && child.GetComponent<Canvas>() is not { IsActiveAndEnabled: true, HasOwnPlace: true })
                Add(child);
        }
        Close(inner, children);
        if (mask != null)
            AddWhatIsOutside(mask);
        Close(outer, graphics);
    }

    /// <summary>It follows when the mask itself is through: the two never cover each other.</summary>
    void AddWhatIsOutside(Mask mask)
    {
        masks--;
        if (outside.Count == 0)
            return;
        var scope = steps.Count;
        steps.Add(new(null, false, mask.Outside, 0));
        foreach (var graphic in outside)
            steps.Add(new(graphic, true, null, 0));
        outside.Clear();
        Close(scope, scope + 1);
    }

    void AddGraphics(GameObject gameObject, bool shown)
    {
        for (var i = 0; i < gameObject.Components.Count; i++)
            if (gameObject.Components[i] is not Graphic { IsActiveAndEnabled: true } graphic)
                continue;
            else if (graphic.OutsideMask && masks > 0)
                outside.Add(graphic);
            else
                steps.Add(new(graphic, shown, null, 0));
    }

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
                steps.Add(new(null, false, widget.Cover, 0));
        }
    }

    /// <summary>Ends the scopes that were opened from one place up to another, the last one first.</summary>
    void Close(int from, int to)
    {
        while (--to >= from)
        {
            steps.Add(steps[to] with { Other = to });
            steps[to] = steps[to] with { Other = steps.Count - 1 };
        }
    }
}
