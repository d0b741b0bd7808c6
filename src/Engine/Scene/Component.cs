using System.Collections;

namespace Zoqa.Engine;

/// <summary>
/// A behaviour of a game object. Override the life-cycle methods you need; only those are called.
/// Public read/write properties are what templates set and clones copy, unless marked <see cref="RuntimeAttribute"/>.
/// </summary>
public abstract class Component
{
    bool enabled = true;
    internal bool Awoken, Started, Running;
    internal readonly Callbacks Callbacks;

    protected Component() => Callbacks = Callbacks.Of(GetType());

    [Runtime]
    public GameObject GameObject
    {
        get;
        internal set => (field, Transform) = (value, value.Transform);
    } = null!;

    /// <summary>The object's, kept here: it is asked for more than anything else, and the object lies elsewhere in memory.</summary>
    [Runtime] public Transform Transform { get; private set; } = null!;

    public string Name => GameObject.Name;

    public bool IsDestroyed { get; internal set; }

    public bool Enabled
    {
        get => enabled;
        set
        {
            if (enabled == value)
                return;
            enabled = value;
            GameObject?.Refresh(this);
            GameObject?.Transform.Invalidate();
        }
    }

    public bool IsActiveAndEnabled => Running;

    public T? GetComponent<T>() where T : class => GameObject.GetComponent<T>();

    /// <summary>Runs until it ends, is stopped, or this component's object is switched off or destroyed.</summary>
    public Routine StartRoutine(IEnumerator steps) => World.Current.Routines.Start(steps, this);

    public void StopRoutines() => World.Current.Routines.StopAll(this);

    /// <summary>For setters: stores the value and tells whether it is a new one.</summary>
    protected static bool Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return false;
        field = value;
        return true;
    }

    /// <summary>For setters that decide what is drawn, or in which order.</summary>
    private protected void Rearrange<T>(ref T field, T value)
    {
        if (Set(ref field, value))
            GameObject?.World.HierarchyChanged();
    }

    protected internal virtual void Awake() { }
    protected internal virtual void OnEnable() { }
    protected internal virtual void Start() { }
    protected internal virtual void FixedUpdate() { }
    protected internal virtual void Update() { }
    internal virtual void Animate() { }
    protected internal virtual void LateUpdate() { }
    protected internal virtual void OnDisable() { }
    protected internal virtual void OnDestroy() { }

    public override string ToString() => $"{GetType().Name} on '{GameObject?.Path}'";
}

/// <summary>Marks a property that belongs to the running game: templates cannot set it and clones start afresh.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class RuntimeAttribute : Attribute;
