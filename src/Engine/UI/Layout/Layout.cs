namespace Zoqa.Engine.UI;

/// <summary>
/// Updates sizes and positions on canvases once per frame, before drawing. To update them immediately, call
/// <see cref="Rebuild(RectTransform)"/>.
/// </summary>
public static class Layout
{
    /// <summary>Maximum number of passes per frame, in case the objects keep changing each other's layout.</summary>
    const int MaxPasses = 8;

    static readonly List<LayoutController> controllers = [];

    // Calls Remember first, so that a layout that fails is not repeated before something changes.
    static readonly Action<LayoutController> rebuild = static controller =>
    {
        controller.Remember();
        Rebuild(controller.RectTransform);
    };

    /// <summary>Call it when a component requests another size than before.</summary>
    public static void Changed(Component element)
    {
        if (element.GameObject is not { } gameObject)
            return;
        Mark(gameObject);
        if (gameObject.Transform.Parent is { } parent)
            Mark(parent.GameObject);
        gameObject.Redraw();
    }

    /// <summary>Updates an object immediately, with all layout groups around it. For code that needs the new sizes.</summary>
    public static void Rebuild(RectTransform rect)
    {
        while (GroupAround(rect) is { } group)
            rect = group.RectTransform;
        Rebuild(rect, Axis.Horizontal);
        Rebuild(rect, Axis.Vertical);
    }

    /// <summary>Sizes that an object requests along an axis.</summary>
    public static LayoutSize Measure(RectTransform rect, Axis axis)
    {
        var requested = LayoutSize.None;
        var overrides = LayoutSize.None;
        var components = rect.GameObject.Components;
        for (var i = 0; i < components.Count; i++)
            if (!components[i].IsActiveAndEnabled)
                continue;
            else if (components[i] is LayoutElement element)
                overrides = element.Measure(axis);
            else if (components[i] is ILayoutElement other)
                requested = requested.Max(other.Measure(axis));
        var size = overrides.OrElse(requested);
        return size with { Preferred = MathF.Max(size.Min, size.Preferred) };
    }

    internal static void Add(LayoutController controller) => controllers.Add(controller);

    internal static void Remove(LayoutController controller) => controllers.Remove(controller);

    internal static void Reset() => controllers.Clear();

    /// <summary>Updates everything that has changed. Does nothing if no frame has to be drawn.</summary>
    internal static void Run()
    {
        var mayHaveChanged = World.Current.NeedsDrawing;
        for (var pass = 0; mayHaveChanged && pass < MaxPasses; pass++)
        {
            mayHaveChanged = false;
            for (var i = 0; i < controllers.Count; i++)
                if (controllers[i].NeedsLayout)
                {
                    mayHaveChanged = true;
                    Safely.Call(controllers[i], rebuild);
                }
        }
    }

    /// <summary>Marks the layout components on an object as changed.</summary>
    static void Mark(GameObject gameObject)
    {
        for (var i = 0; i < gameObject.Components.Count; i++)
            (gameObject.Components[i] as LayoutController)?.MarkChanged();
    }

    static void Rebuild(RectTransform root, Axis axis)
    {
        Fit(root, axis);
        Arrange(root, axis);
    }

    /// <summary>Sets the sizes that depend on the content, starting with the innermost objects.</summary>
    static void Fit(RectTransform rect, Axis axis)
    {
        if (GroupOn(rect) is { } group)
            for (var i = 0; i < group.Children.Count; i++)
                Fit(group.Children[i], axis);
        for (var i = 0; i < rect.GameObject.Components.Count; i++)
            if (rect.GameObject.Components[i] is LayoutController { IsActiveAndEnabled: true } controller)
                controller.Fit(axis);
    }

    /// <summary>Positions the children of layout groups, starting with the outermost group.</summary>
    static void Arrange(RectTransform rect, Axis axis)
    {
        if (GroupOn(rect) is { } group)
        {
            group.Arrange(axis);
            for (var i = 0; i < group.Children.Count; i++)
                Arrange(group.Children[i], axis);
        }
        if (axis == Axis.Vertical)
            for (var i = 0; i < rect.GameObject.Components.Count; i++)
                (rect.GameObject.Components[i] as LayoutController)?.Remember();
    }

    static LayoutGroup? GroupOn(RectTransform rect) =>
        rect.GameObject.GetComponent<LayoutGroup>() is { IsActiveAndEnabled: true } group ? group : null;

    static LayoutGroup? GroupAround(RectTransform rect) =>
        rect.Parent is RectTransform parent && GroupOn(parent) is { } group && group.Children.Contains(rect) ? group : null;
}
