namespace Zoqa.Engine.UI;

/// <summary>Lays out what has changed, once a frame before drawing, or at once when asked.</summary>
public static class Layout
{
    /// <summary>One layout can make others necessary, but they must come to rest.</summary>
    const int MaxRounds = 8;

    static readonly List<LayoutController> controllers = [];

    /// <summary>Call when an element wants another size than before.</summary>
    public static void Changed(Component element)
    {
        if (element.GameObject is not { } gameObject)
            return;
        Mark(gameObject);
        if (gameObject.Transform.Parent is { } parent)
            Mark(parent.GameObject);
        gameObject.World.Redraw();
    }

    /// <summary>Lays out now, for code that needs the sizes: this object, the groups it is part of and what follows from them.</summary>
    public static void Rebuild(RectTransform rect)
    {
        while (GroupOf(rect) is { } group)
            rect = group.RectTransform;
        foreach (var axis in (ReadOnlySpan<Axis>)[Axis.Horizontal, Axis.Vertical])
        {
            Fit(rect, axis);
            Arrange(rect, axis);
        }
    }

    /// <summary>What an object would like to measure.</summary>
    public static LayoutSize Measure(RectTransform rect, Axis axis)
    {
        var (size, word) = (new LayoutSize(), new LayoutSize());
        var components = rect.GameObject.Components;
        for (var i = 0; i < components.Count; i++)
            if (!components[i].IsActiveAndEnabled)
                continue;
            else if (components[i] is LayoutElement element)
                word = element.Measure(axis);
            else if (components[i] is ILayoutElement other)
                size = size.Or(other.Measure(axis));
        size = word.Over(size);
        return size with { Preferred = MathF.Max(size.Min, size.Preferred) };
    }

    internal static void Add(LayoutController controller) => controllers.Add(controller);

    internal static void Remove(LayoutController controller) => controllers.Remove(controller);

    internal static void Reset() => controllers.Clear();

    internal static void Run()
    {
        for (var (round, busy) = (0, true); busy && round < MaxRounds; round++)
        {
            busy = false;
            for (var i = 0; i < controllers.Count; i++)
                if (controllers[i].NeedsLayout)
                {
                    busy = true;
                    Rebuild(controllers[i].RectTransform);
                }
        }
    }

    static void Mark(GameObject gameObject)
    {
        for (var i = 0; i < gameObject.Components.Count; i++)
            (gameObject.Components[i] as LayoutController)?.MarkChanged();
    }

    static LayoutGroup? GroupOf(RectTransform rect)
    {
        var group = rect.Parent?.GameObject.GetComponent<LayoutGroup>();
        return group is { IsActiveAndEnabled: true } && group.Places(rect) ? group : null;
    }

    /// <summary>Sizes come from the inside out ...</summary>
    static void Fit(RectTransform rect, Axis axis)
    {
        if (rect.GameObject.GetComponent<LayoutGroup>() is { IsActiveAndEnabled: true } group)
            foreach (var child in group.Children())
                Fit(child, axis);
        ...
    }
}
