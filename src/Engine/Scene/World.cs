using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.Engine;

/// <summary>The tree of all objects, together with the routines, tweens and sounds that are running.</summary>
public sealed partial class World
{
    static World? current;

    readonly List<GameObject> destroyed = [];
    int lastId;

    /// <summary>Creates an empty world. New objects are added to it from now on.</summary>
    public World()
    {
        current = this;
        Time.Reset();
        Input.Reset();
        EventSystem.Reset();
        Layout.Reset();
        Screen.Reset();
    }

    public static World Current => current ??= new World();

    public Routines Routines { get; } = new();

    public Tweens Tweens { get; } = new();

    public Voices Voices { get; } = new();

    public IReadOnlyList<GameObject> Roots => RootList;

    /// <summary>Increases whenever an object or component is added, removed, enabled or disabled, or moves in the tree.</summary>
    public int HierarchyVersion { get; private set; }

    internal List<GameObject> RootList { get; } = [];

    /// <summary>Destroys all objects except persistent ones.</summary>
    public void Clear()
    {
        for (var i = RootList.Count - 1; i >= 0; i--)
            if (i < RootList.Count && !RootList[i].Persistent)
                RootList[i].Destroy();
        RemoveDestroyed();
    }

    /// <summary>Whether anything has changed since the last frame was drawn.</summary>
    public bool NeedsDrawing { get; private set; } = true;

    /// <summary>
    /// Requests that the whole screen is redrawn. For a single object, call <see cref="GameObject.Redraw"/> instead.
    /// </summary>
    public void Redraw()
    {
        LooksVersion++;
        NeedsDrawing = true;
    }

    /// <summary>Increases with each call of <see cref="Redraw"/>.</summary>
    internal int LooksVersion { get; private set; }

    /// <summary>
    /// Requests a new frame. Call it when an object has changed, in addition to increasing the object's own version.
    /// </summary>
    internal void ObjectChanged() => NeedsDrawing = true;

    internal int NextId() => ++lastId;

    internal void HierarchyChanged()
    {
        HierarchyVersion++;
        NeedsDrawing = true;
    }

    internal void RemoveLater(GameObject gameObject) => destroyed.Add(gameObject);

    void RemoveDestroyed()
    {
        for (var i = 0; i < destroyed.Count; i++)
            destroyed[i].Detach();
        destroyed.Clear();
    }
}
