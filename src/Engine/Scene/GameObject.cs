using Zoqa.Engine.Templates;

namespace Zoqa.Engine;

/// <summary>An object of the scene, with a name, a position in the tree, and components that define what it is.</summary>
public sealed partial class GameObject
{
    readonly List<Component> components = [];
    int layer;

    public GameObject(string name = "GameObject", Transform? parent = null) : this(name, new Transform(), parent) { }

    GameObject(string name, Transform transform, Transform? parent, bool active = true)
    {
        Name = name;
        ActiveSelf = active;
        Transform = transform;
        Attach(transform);
        World = World.Current;
        Id = World.NextId();
        transform.SetParent(parent, false);
        if (parent == null)
            World.RootList.Add(this);
        RefreshActive();
    }

    /// <summary>Creates an object of the user interface, which is positioned by anchors.</summary>
    public static GameObject Rect(string name, Transform? parent = null) => new(name, new RectTransform(), parent);

    /// <summary>
    /// Creates an object that can be inactive at first, so that no component wakes before the object is complete.
    /// </summary>
    internal static GameObject Create(string name, bool rect, Transform? parent, bool active) =>
        new(name, rect ? new RectTransform() : new Transform(), parent, active);

    /// <summary>Creates a copy of this object, with everything below it.</summary>
    public GameObject Clone(Transform? parent = null) => Cloner.Clone(this, parent);

    public string Name { get; set; }

    public string Tag { get; set; } = "";

    /// <summary>Number from 0 to 31, by which cameras choose what they show.</summary>
    public int Layer
    {
        get => layer;
        set
        {
            layer = value is >= 0 and < 32 ? value : throw new ArgumentOutOfRangeException(nameof(value));
            World.HierarchyChanged();
        }
    }

    public int Id { get; }

    public Transform Transform { get; }

    public RectTransform RectTransform => (RectTransform)Transform;

    public World World { get; }

    public bool IsDestroyed { get; private set; }

    public bool ActiveSelf { get; private set; }

    public bool ActiveInHierarchy { get; private set; }

    /// <summary>
    /// Whether clips and particles are paused on this object, and on everything that was below it when this was set.
    /// </summary>
    public bool AnimationsPaused
    {
        get;
        set
        {
            field = value;
            for (var i = 0; i < Transform.ChildCount; i++)
                Transform.GetChild(i).GameObject.AnimationsPaused = value;
        }
    }

    /// <summary>Whether the object remains when the scene changes.</summary>
    public bool Persistent { get; private set; }

    public IReadOnlyList<Component> Components => components;

    public string Path => Transform.Parent is { } parent ? $"{parent.GameObject.Path}/{Name}" : Name;

    public void SetActive(bool active)
    {
        if (ActiveSelf == active || IsDestroyed)
            return;
        ActiveSelf = active;
        RefreshActive();
    }

    public void KeepAcrossScenes()
    {
        Transform.SetParent(null, true);
        Persistent = true;
    }

    /// <summary>
    /// Requests a redraw. Call it when the object looks different, unless only its position or size has changed.
    /// </summary>
    public void Redraw() => Transform.Touch();

    public override string ToString() => $"'{Path}'";

    internal void RefreshActive()
    {
        var active = ActiveSelf && (Transform.Parent?.GameObject.ActiveInHierarchy ?? true);
        if (ActiveInHierarchy == active)
            return;
        ActiveInHierarchy = active;
        World.HierarchyChanged();
        for (var i = 0; i < components.Count; i++)
            Refresh(components[i]);
        for (var i = 0; i < Transform.ChildCount; i++)
            Transform.GetChild(i).GameObject.RefreshActive();
        if (!active)
            World.Routines.StopAll(this);
    }

    /// <summary>Wakes, enables or disables a component, depending on its own state and that of the object.</summary>
    internal void Refresh(Component component)
    {
        if (component.IsDestroyed)
            return;
        if (ActiveInHierarchy && !component.Awoken)
        {
            component.Awoken = true;
            Safely.Call(component, static c => c.Awake());
        }
        var running = ActiveInHierarchy && component.Enabled && !component.IsDestroyed;
        if (component.Running == running)
            return;
        component.Running = running;
        World.HierarchyChanged();
        if (running)
        {
            World.Register(component);
            Safely.Call(component, static c => c.OnEnable());
        }
        else
            Safely.Call(component, static c => c.OnDisable());
    }

    /// <summary>
    /// Destroys the object and everything below it. It only leaves the tree at the end of the frame, but its components end
    /// immediately.
    /// </summary>
    public void Destroy()
    {
        if (IsDestroyed)
            return;
        DestroyTree();
        World.RemoveLater(this);
    }

    /// <summary>
    /// Like <see cref="Destroy()"/>, but removes the object from the tree immediately. Take care in loops over its siblings.
    /// </summary>
    public void DestroyNow()
    {
        if (!IsDestroyed)
            DestroyTree();
        Detach();
    }

    public void Destroy(Component component)
    {
        if (component.IsDestroyed || component is Transform)
            return;
        End(component);
        components.Remove(component);
    }

    internal void Detach()
    {
        if (Transform.Parent is { } parent)
            parent.Remove(Transform);
        else
            World.RootList.Remove(this);
    }

    void Attach(Component component)
    {
        component.GameObject = this;
        components.Add(component);
    }

    void DestroyTree()
    {
        for (var i = Transform.ChildCount - 1; i >= 0; i--)
            if (!Transform.GetChild(i).GameObject.IsDestroyed)
                Transform.GetChild(i).GameObject.DestroyTree();
        for (var i = components.Count - 1; i >= 0; i--)
            End(components[i]);
        ActiveSelf = ActiveInHierarchy = false;
        IsDestroyed = true;
        World.Routines.StopAll(this);
        World.HierarchyChanged();
    }

    void End(Component component)
    {
        if (component.IsDestroyed)
            return;
        if (component.Running)
        {
            component.Running = false;
            World.HierarchyChanged();
            Safely.Call(component, static c => c.OnDisable());
        }
        if (component.Awoken)
            Safely.Call(component, static c => c.OnDestroy());
        component.IsDestroyed = true;
        World.Routines.StopAll(component);
    }
}
