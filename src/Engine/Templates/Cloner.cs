/*
 * Clones in two passes. Copy creates the objects and components and sets their plain values;
 * Connect then walks source and copy side by side and sets the properties that hold objects or
 * components, which has to wait until their targets exist. No map from source to copy is kept:
 * Counterpart and FindCopy match by child and component index, so both trees must keep the same
 * order between the passes, not counting destroyed children.
 */
namespace Zoqa.Engine.Templates;

/// <summary>Copies an object with its children. References between these objects then refer to their copies.</summary>
static class Cloner
{
    public static GameObject Clone(GameObject source, Transform? parent)
    {
        // The root stays inactive until Connect has run, so the clone takes on the source's active
        // state only with its references in place.
        var clone = Copy(source, parent, active: false);
        Connect(source, clone, source, clone);
        clone.SetActive(source.ActiveSelf);
        return clone;
    }

    static GameObject Copy(GameObject source, Transform? parent, bool active)
    {
        var copy = GameObject.Create(source.Name, source.Transform is RectTransform, parent, active);
        copy.Tag = source.Tag;
        copy.Layer = source.Layer;
        CopyMembers(source.Transform, copy.Transform);
        // Components includes the transform, which Create has already made. The others are added
        // in source order, because Connect and Counterpart pair them by index.
        foreach (var component in source.Components)
            if (component is not Transform)
            {
                var componentCopy = ComponentType.Of(component.GetType()).Create();
                copy.AddComponent(componentCopy);
                CopyMembers(component, componentCopy);
            }
        for (var i = 0; i < source.Transform.ChildCount; i++)
        {
            var child = source.Transform.GetChild(i).GameObject;
            if (!child.IsDestroyed)
                Copy(child, copy.Transform, child.ActiveSelf);
        }
        return copy;
    }

    static void CopyMembers(Component from, Component to)
    {
        foreach (var member in ComponentType.Of(from.GetType()).Members)
            if (!member.IsReference)
                member.Copy(from, to);
    }

    /// <summary>Copies the references of all components, after all objects have been copied.</summary>
    static void Connect(GameObject source, GameObject copy, GameObject sourceRoot, GameObject copyRoot)
    {
        for (var i = 0; i < copy.Components.Count; i++)
            foreach (var member in ComponentType.Of(copy.Components[i].GetType()).Members)
                if (member.IsReference)
                    member.Set(copy.Components[i], Counterpart(member.Get(source.Components[i]), sourceRoot, copyRoot));
        // Counts only copied children: with children A, a destroyed B and C, C is child 2 of the
        // source but child 1 of the copy.
        var copyIndex = 0;
        for (var i = 0; i < source.Transform.ChildCount; i++)
            if (source.Transform.GetChild(i).GameObject is { IsDestroyed: false } child)
                Connect(child, copy.Transform.GetChild(copyIndex++).GameObject, sourceRoot, copyRoot);
    }

    /// <summary>Returns the copy of an object or component, or the same value if it was not copied.</summary>
    static object? Counterpart(object? value, GameObject sourceRoot, GameObject copyRoot)
    {
        var target = value as GameObject ?? (value as Component)?.GameObject;
        // Null and targets outside the cloned tree are kept as they are, so source and clone then
        // share the target.
        if (target == null || FindCopy(target, sourceRoot, copyRoot) is not { } copy)
            return value;
        return value is Component component ? copy.Components[IndexOf(target, component)] : copy;
    }

    /// <summary>Finds the copy of an object by its position in the tree. Returns null if the object was not copied.</summary>
    static GameObject? FindCopy(GameObject target, GameObject sourceRoot, GameObject copyRoot)
    {
        if (target == sourceRoot)
            return copyRoot;
        // Climbs to sourceRoot, then steps down the copy on the way back. Running out of parents
        // first means that the target lies outside the cloned tree.
        if (target.Transform.Parent is not { } parent || FindCopy(parent.GameObject, sourceRoot, copyRoot) is not { } parentCopy)
            return null;
        var index = 0;
        for (var i = 0; parent.GetChild(i) != target.Transform; i++)
            if (!parent.GetChild(i).GameObject.IsDestroyed)
                index++;
        return index < parentCopy.Transform.ChildCount ? parentCopy.Transform.GetChild(index).GameObject : null;
    }

    static int IndexOf(GameObject gameObject, Component component)
    {
        for (var i = 0; i < gameObject.Components.Count; i++)
            if (gameObject.Components[i] == component)
                return i;
        return 0;
    }
}
