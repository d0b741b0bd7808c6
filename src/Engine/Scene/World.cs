using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.Engine;

/// <summary>Everything that lives: the tree of objects, its clockwork and what is due at the end of a frame.</summary>
public sealed partial class World
{
    static World? current;

    readonly List<GameObject> buried = [];
    int lastId;

    /// <summary>Makes this the world that new objects are born into.</summary>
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

    /// <summary>Rises whenever objects or components come, go, move in the tree or are switched on or off.</summary>
    public int HierarchyVersion { get; private set; }

    internal List<GameObject> RootList { get; } = [];

    /// <summary>Ends a scene: every root that does not persist goes.</summary>
    public void Clear()
    {
        for (var i = RootList.Count - 1; i >= 0; i--)
            if (i < RootList.Count && !RootList[i].Persistent)
                RootList[i].Destroy();
        Sweep();
    }

    /// <summary>True while the last picture no longer shows what there is.</summary>
    public bool NeedsDrawing { get; private set; } = true;

    /// <summary>Call when anything may look different now. When it is one object, call <see cref="GameObject.Redraw"/>.</summary>
    public void Redraw()
    {
        LooksVersion++;
        NeedsDrawing = true;
    }

    /// <summary>Rises when anything may look different, not only objects that know it themselves.</summary>
    internal int LooksVersion { get; private set; }

    /// <summary>Some object has changed and knows it.</summary>
    internal void ObjectChanged() => NeedsDrawing = true;

    internal int NextId() => ++lastId;

    internal void HierarchyChanged()
    {
        HierarchyVersion++;
        NeedsDrawing = true;
    }

    internal void Bury(GameObject gameObject) => buried.Add(gameObject);

    void Sweep()
    {
        for (var i = 0; i < buried.Count; i++)
            buried[i].Detach();
        buried.Clear();
    }

    /// <summary>Somebody's code runs here: when it fails, it is named and the frame goes on.</summary>
    internal static void Guard<T>(T culprit, Action<T> call) => Guard(culprit, call, static (culprit, call) => call(culprit));

    internal static void Guard<T, TData>(T culprit, TData data, Action<T, TData> call)
    {
        try
        {
            call(culprit, data);
        }
        catch (Exception error)
        {
            Log.Error(culprit, error);
        }
    }
}
