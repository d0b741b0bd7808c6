using System.Numerics;
using SkiaSharp;
using Zoqa.Engine.Drawing;

namespace Zoqa.Engine.UI;

/// <summary>What a canvas shows, as a flat list that is made anew only when the tree has changed.</summary>
sealed class CanvasContent(Canvas canvas)
{
    /// <summary>A graphic, or the start of a group or mask with the place of its end.</summary>
    record struct Step(Component? Part, int End);

    readonly List<Step> steps = [];
    readonly Stack<float> alphas = new();
    int version = -1;

    public void Draw(Painter painter)
    {
        Refresh();
        for (var i = 0; i < steps.Count; i++)
            switch (steps[i].Part)
            {
                case Graphic graphic:
                    painter.Draw(graphic);
                    break;
                case CanvasGroup group:
                    alphas.Push(painter.Alpha);
                    painter.Alpha *= group.Alpha;
                    if (painter.Alpha <= 0)
                        i = steps[i].End - 1;
                    break;
                case RectMask mask:
                    painter.Canvas.Save();
                    painter.Enter(mask.Transform);
                    var area = mask.Area;
                    painter.Canvas.ClipRect(new SKRect(area.X, area.Y, area.Right, area.Top), antialias: true);
                    break;
                default:
                    if (steps[steps[i].End].Part is CanvasGroup)
                        painter.Alpha = alphas.Pop();
                    else
                        painter.Canvas.Restore();
                    break;
            }
    }

    public void Raycast(Vector2 world, List<GameObject> hits)
    {
        Refresh();
        for (var i = 0; i < steps.Count; i++)
            switch (steps[i].Part)
            {
                case Graphic { RaycastTarget: true } graphic when graphic.Hit(LocalPoint(graphic.Transform, world)):
                    hits.Add(graphic.GameObject);
                    break;
                case CanvasGroup { BlocksRaycasts: false }:
                    i = steps[i].End;
                    break;
                case RectMask mask when !mask.Area.Contains(LocalPoint(mask.Transform, world)):
                    i = steps[i].End;
                    break;
            }
    }

    /// <summary>Where a point of the screen's plane lies on an object, turned and tilted as it may be.</summary>
    static Vector2 LocalPoint(Transform transform, Vector2 world)
    {
        var m = transform.LocalToWorld;
        var (x, y) = (world.X - m.M41, world.Y - m.M42);
        var area = m.M11 * m.M22 - m.M12 * m.M21;
        return area == 0 ? new(float.NaN) : new((x * m.M22 - y * m.M21) / area, (y * m.M11 - x * m.M12) / area);
    }

    void Refresh()
    {
        if (version == canvas.GameObject.World.HierarchyVersion)
            return;
        version = canvas.GameObject.World.HierarchyVersion;
        steps.Clear();
        Add(canvas.GameObject);
    }

    void Add(GameObject gameObject)
    {
        if (!gameObject.ActiveInHierarchy)
            return;
        var first = steps.Count;
        foreach (var component in gameObject.Components)
            if (component.IsActiveAndEnabled && component is CanvasGroup or RectMask)
                steps.Add(new(component, 0));
        var last = steps.Count - 1;
        foreach (var component in gameObject.Components)
            if (component.IsActiveAndEnabled && component is Graphic)
                steps.Add(new(component, 0));
        for (var i = 0; i < gameObject.Transform.ChildCount; i++)
        {
            var child = gameObject.Transform.GetChild(i).GameObject;
            if (child.GetComponent<Canvas>() is not { HasOwnPlace: true })
                Add(child);
        }
        for (; last >= first; last--)
        {
            steps[last] = steps[last] with { End = steps.Count };
            steps.Add(new(null, last));
        }
    }
}
