using System.Collections;

namespace Zoqa.Engine;

/// <summary>
/// A part of a game object that defines its behaviour or its look. Only the life-cycle methods that you override are called.
/// Templates set its public properties, and clones copy them, except for those marked <see cref="RuntimeAttribute"/>.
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
        internal set
        {
            field = value;
            Transform = value.Transform;
        }
    } = null!;

    /// <summary>
    /// Transform of the object. Cached here, because nothing is used more often and the object is elsewhere in memory.
    /// </summary>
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

    /// <summary>Starts a routine. It is stopped when the object is deactivated, or the component destroyed.</summary>
    public Routine StartRoutine(IEnumerator steps) => World.Current.Routines.Start(steps, this);

    public void StopRoutines() => World.Current.Routines.StopAll(this);

    /// <summary>Sets a field, and returns whether its value has changed. For property setters.</summary>
    protected static bool Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return false;
        field = value;
        return true;
    }

    /// <summary>Sets a field that affects what is drawn, or in which order. For property setters.</summary>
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

/// <summary>Marks a property that templates cannot set and clones do not copy, because it belongs to the running game.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class RuntimeAttribute : Attribute;
