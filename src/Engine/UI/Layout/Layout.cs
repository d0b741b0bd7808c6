namespace Zoqa.Engine.UI;

/// <summary>Lays out what has changed, once a frame before drawing, or at once when asked.</summary>
public static class Layout
{
    /// <summary>One layout can make others necessary, but they must come to rest.</summary>
    const int MaxRounds = 8;

    static readonly List<LayoutController> controllers = [];

    /// <summary>What fails is not tried again before something changes.</summary>
    static readonly Action<LayoutController> rebuild = static controller =>
    {
        controller.Remember();
        Rebuild(controller.RectTransform);
    };

    /// <summary>Call when an element wants another size than before.</summary>
    public static void Changed(Component element)
    {
        if (element.GameObject is not { } gameObject)
            return;
        Mark(gameObject);
        if (gameObject.Transform.Parent is { } parent)
            Mark(parent.GameObject);
        gameObject.Redraw();
    }

    /// <summary>Lays out now, for code that needs the sizes: an object with all the groups that it is part of.</summary>
    public static void Rebuild(RectTransform rect)
    {
        while (GroupAround(rect) is { } group)
            rect = group.RectTransform;
        Rebuild(rect, Axis.Horizontal);
        Rebuild(rect, Axis.Vertical);
    }

    /// <summary>What an object would like to measure.</summary>
    public static LayoutSize Measure(RectTransform rect, Axis axis)
    {
        var (wish, order) = (LayoutSize.None, LayoutSize.None);
        var components = rect.GameObject.Components;
        for (var i = 0; i < components.Count; i++)
            if (!components[i].IsActiveAndEnabled)
                continue;
            else if (components[i] is LayoutElement element)
                order = element.Measure(axis);
            else if (components[i] is ILayoutElement other)
                wish = wish.Or(other.Measure(axis));
        wish = order.Over(wish);
        return wish with { Preferred = MathF.Max(wish.Min, wish.Preferred) };
    }

    internal static void Add(LayoutController controller) => controllers.Add(controller);

    internal static void Remove(LayoutController controller) => controllers.Remove(controller);

    internal static void Reset() => controllers.Clear();

    /// <summary>Costs nothing while the picture rests.</summary>
    internal static void Run()
    {
        var busy = World.Current.NeedsDrawing;
        for (var round = 0; busy && round < MaxRounds; round++)
        {
            busy = false;
            for (var i = 0; i < controllers.Count; i++)
                if (controllers[i].NeedsLayout)
                {
                    busy = true;
                    World.Guard(controllers[i], rebuild);
                }
        }
    }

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

    /// <summary>What sizes itself goes by what it holds: from the inside out.</summary>
    static void Fit(RectTransform rect, Axis axis)
    {
        if (GroupOn(rect) is { } group)
            for (var i = 0; i < group.Children.Count; i++)
                Fit(group.Children[i], axis);
        for (var i = 0; i < rect.GameObject.Components.Count; i++)
            if (rect.GameObject.Components[i] is LayoutController { IsActiveAndEnabled: true } controller)
                controller.Fit(axis);
    }

    /// <summary>What has a place goes by what holds it: from the outside in.</summary>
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
