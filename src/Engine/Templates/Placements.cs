using System.Numerics;

namespace Zoqa.Engine.Templates;

/// <summary>Reads the attributes for the position and size of an object: at, size, anchor, pivot, margin, scale, turn.</summary>
static class Placements
{
    static readonly ComponentType rect = ComponentType.Of(typeof(RectTransform));
    static readonly ComponentType plain = ComponentType.Of(typeof(Transform));

    /// <summary>Lower left and upper right anchor for each name. An object stretches in a direction where they differ.</summary>
    static readonly Dictionary<string, Vector4> anchors = new()
    {
        ["center"] = new(0.5f, 0.5f, 0.5f, 0.5f),
        ["top"] = new(0.5f, 1, 0.5f, 1),
        ["bottom"] = new(0.5f, 0, 0.5f, 0),
        ["left"] = new(0, 0.5f, 0, 0.5f),
        ["right"] = new(1, 0.5f, 1, 0.5f),
        ["top-left"] = new(0, 1, 0, 1),
        ["top-right"] = new(1, 1, 1, 1),
        ["bottom-left"] = new(0, 0, 0, 0),
        ["bottom-right"] = new(1, 0, 1, 0),
        ["fill"] = new(0, 0, 1, 1),
        ["fill-top"] = new(0, 1, 1, 1),
        ["fill-bottom"] = new(0, 0, 1, 0),
        ["fill-middle"] = new(0, 0.5f, 1, 0.5f),
        ["fill-left"] = new(0, 0, 0, 1),
        ["fill-right"] = new(1, 0, 1, 1),
        ["fill-center"] = new(0.5f, 0, 0.5f, 1),
    };

    /// <summary>Reads an attribute. Returns false if it is none of those for position and size.</summary>
    public static bool Read(TemplateNode node, string name, string value)
    {
        switch (name)
        {
            case "at" when node.IsRect:
                Set(node, nameof(RectTransform.AnchoredPosition), Pair(value));
                return true;
            case "at":
                Set(node, nameof(Transform.LocalPosition), Position(value));
                return true;
            case "scale":
                Set(node, nameof(Transform.LocalScale), Values.Read(typeof(Vector3), value));
                return true;
            case "turn":
                Set(node, nameof(Transform.LocalRotation), Angles.AroundZ((float)Values.Read(typeof(float), value)));
                return true;
            case "size" when node.IsRect:
                Set(node, nameof(RectTransform.SizeDelta), Pair(value));
                return true;
            case "pivot" when node.IsRect:
                Set(node, nameof(RectTransform.Pivot), Pair(value));
                return true;
            case "anchor" when node.IsRect:
                Anchor(node, anchors.TryGetValue(value, out var anchor) ? anchor : (Vector4)Values.Read(typeof(Vector4), value));
                return true;
            case "margin" when node.IsRect:
                var m = (Vector4)Values.Read(typeof(Vector4), value);
                Set(node, nameof(RectTransform.SizeDelta), new Vector2(-m.X - m.Z, -m.Y - m.W));
                Set(node, nameof(RectTransform.AnchoredPosition), new Vector2(m.X - m.Z, m.Y - m.W) / 2);
                return true;
            default:
                return false;
        }
    }

    /// <summary>Whether the template sets the size of an object, directly or by its anchors.</summary>
    public static bool HasSize(TemplateNode node) =>
        node.Placement.Exists(static setting => setting.Member.Name == nameof(RectTransform.SizeDelta));

    /// <summary>Sets the anchors. An object that stretches fills its space exactly, unless it has a size or margin.</summary>
    static void Anchor(TemplateNode node, Vector4 anchor)
    {
        Set(node, nameof(RectTransform.AnchorMin), new Vector2(anchor.X, anchor.Y));
        Set(node, nameof(RectTransform.AnchorMax), new Vector2(anchor.Z, anchor.W));
        if ((anchor.X != anchor.Z || anchor.Y != anchor.W) && !HasSize(node))
            Set(node, nameof(RectTransform.SizeDelta), Vector2.Zero);
    }

    /// <summary>Reads a position in the world, of which the third number can be left out.</summary>
    static object Position(string value) =>
        value.Split(' ').Length == 2 ? new Vector3((Vector2)Pair(value), 0) : Values.Read(typeof(Vector3), value);

    static object Pair(string value) => Values.Read(typeof(Vector2), value);

    static void Set(TemplateNode node, string member, object value)
    {
        var found = (node.IsRect ? rect : plain).FindMember(member)!;
        node.Placement.RemoveAll(setting => setting.Member == found);
        node.Placement.Add(new(found, value));
    }
}
