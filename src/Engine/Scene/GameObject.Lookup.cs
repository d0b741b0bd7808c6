/*
 * Adds components to an object and searches the scene for objects and components. Searches below
 * an object go depth-first through the children of its transform, and the static ones start at the
 * roots of the current world. Destroyed objects stay in the tree until the end of the frame, so
 * the searches have to skip them. Whether inactive objects count differs from method to method,
 * but a disabled component is found like an enabled one.
 */
namespace Zoqa.Engine;

// Adds components, and finds objects and components.
public sealed partial class GameObject
{
    public T AddComponent<T>() where T : Component, new() => AddComponent(new T());

    public Component AddComponent(Type type) => AddComponent((Component)Activator.CreateInstance(type)!);

    /// <summary>
    /// On an active object, Awake and, if the component is enabled, OnEnable have run by the time
    /// this returns. On an inactive one they wait until it is activated.
    /// </summary>
    internal T AddComponent<T>(T component) where T : Component
    {
        // The constructor has already attached the transform, and the Transform property cannot be
        // replaced later.
        if (component is Transform)
            throw new InvalidOperationException($"'{Path}' has its transform already; make it with GameObject.Rect for anchors");
        // Attach must come first: Refresh may call Awake, which can already use GameObject and
        // Transform.
        Attach(component);
        Refresh(component);
        return component;
    }

    public T? GetComponent<T>() where T : class
    {
        // Components of a destroyed object stay in its list, so the flag has to be checked. If
        // several match, the one added first wins.
        for (var i = 0; i < components.Count; i++)
            if (components[i] is T found && !components[i].IsDestroyed)
                return found;
        return null;
    }

    public Component? GetComponent(Type type)
    {
        for (var i = 0; i < components.Count; i++)
            if (type.IsInstanceOfType(components[i]) && !components[i].IsDestroyed)
                return components[i];
        return null;
    }

    /// <summary>
    /// A component of a derived type also counts as present, and then nothing is added.
    /// </summary>
    public T GetOrAddComponent<T>() where T : Component, new() => GetComponent<T>() ?? AddComponent<T>();

    /// <summary>The first component of this type on the object or below it, searched depth-first.</summary>
    public T? GetComponentInChildren<T>(bool includeInactive = false) where T : class
    {
        // ActiveInHierarchy is false for everything below an inactive object, so the whole branch
        // can be skipped.
        if (IsDestroyed || (!includeInactive && !ActiveInHierarchy))
            return null;
        if (GetComponent<T>() is { } own)
            return own;
        for (var i = 0; i < Transform.ChildCount; i++)
            if (Transform.GetChild(i).GameObject.GetComponentInChildren<T>(includeInactive) is { } found)
                return found;
        return null;
    }

    /// <summary>The nearest component of this type, on the object itself or above it.</summary>
    public T? GetComponentInParent<T>() where T : class
    {
        // Starts at the object itself and ignores whether the objects are active.
        for (var at = Transform; at != null; at = at.Parent)
            if (at.GameObject.GetComponent<T>() is { } found)
                return found;
        return null;
    }

    public List<T> GetComponentsInChildren<T>(bool includeInactive = false) where T : class
    {
        var found = new List<T>();
        GetComponentsInChildren(found, includeInactive);
        return found;
    }

    /// <summary>Adds the components to an existing list, so that a frame need not allocate one.</summary>
    public void GetComponentsInChildren<T>(List<T> results, bool includeInactive = false) where T : class
    {
        // Results found earlier stay in the list, because it is never cleared here. The recursion
        // below relies on that.
        if (IsDestroyed || (!includeInactive && !ActiveInHierarchy))
            return;
        for (var i = 0; i < components.Count; i++)
            if (components[i] is T found && !components[i].IsDestroyed)
                results.Add(found);
        for (var i = 0; i < Transform.ChildCount; i++)
            Transform.GetChild(i).GameObject.GetComponentsInChildren(results, includeInactive);
    }

    /// <summary>Finds a child by name, or a descendant by path ("name/name"), even if it is inactive.</summary>
    public GameObject? FindChild(string path) => Transform.Find(path)?.GameObject;

    /// <summary>Finds the first descendant with this name, searched depth-first.</summary>
    public GameObject? FindDeep(string name, bool includeInactive = true)
    {
        for (var i = 0; i < Transform.ChildCount; i++)
        {
            var child = Transform.GetChild(i).GameObject;
            // Tests ActiveSelf, not ActiveInHierarchy, so a search that starts at an inactive
            // object still finds children that are switched on themselves.
            if (child.IsDestroyed || (!includeInactive && !child.ActiveSelf))
                continue;
            if (child.Name == name)
                return child;
            if (child.FindDeep(name, includeInactive) is { } found)
                return found;
        }
        return null;
    }

    /// <summary>Finds an active object anywhere in the scene, by name or by path from a root ("Canvas/Panel/Close").</summary>
    public static GameObject? Find(string path)
    {
        var slash = path.IndexOf('/');
        if (slash < 0)
            return FirstActive(path, static (gameObject, name) => gameObject.Name == name);
        // "Canvas/Panel/Close" is split at index 6: the root must be named "Canvas", and
        // "Panel/Close" is looked up below it. If that fails, the next root of the same name is
        // tried.
        foreach (var root in World.Current.Roots)
            if (root.ActiveInHierarchy && path.AsSpan(0, slash).SequenceEqual(root.Name)
                && root.FindChild(path[(slash + 1)..]) is { ActiveInHierarchy: true } found)
                return found;
        return null;
    }

    public static GameObject? FindWithTag(string tag) => FirstActive(tag, static (gameObject, tag) => gameObject.Tag == tag);

    public static T? FindObjectOfType<T>(bool includeInactive = false) where T : class
    {
        foreach (var root in World.Current.Roots)
            if (root.GetComponentInChildren<T>(includeInactive) is { } found)
                return found;
        return null;
    }

    public static List<T> FindObjectsOfType<T>(bool includeInactive = false) where T : class
    {
        var found = new List<T>();
        foreach (var root in World.Current.Roots)
            root.GetComponentsInChildren(found, includeInactive);
        return found;
    }

    /// <summary>
    /// The wanted text is passed on to the predicate, so that callers can use static lambdas that
    /// capture nothing.
    /// </summary>
    static GameObject? FirstActive(string wanted, Func<GameObject, string, bool> matches)
    {
        foreach (var root in World.Current.Roots)
            if (root.FirstActiveInTree(wanted, matches) is { } found)
                return found;
        return null;
    }

    GameObject? FirstActiveInTree(string wanted, Func<GameObject, string, bool> matches)
    {
        // Destroyed objects are skipped here too, since destroying an object clears
        // ActiveInHierarchy.
        if (!ActiveInHierarchy)
            return null;
        if (matches(this, wanted))
            return this;
        for (var i = 0; i < Transform.ChildCount; i++)
            if (Transform.GetChild(i).GameObject.FirstActiveInTree(wanted, matches) is { } found)
                return found;
        return null;
    }
}
