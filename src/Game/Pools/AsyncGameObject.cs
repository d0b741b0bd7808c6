using Zoqa.Engine;

namespace Zoqa.Pools;

/// <summary>Shows a pooled object that is chosen with <see cref="Setup"/>.</summary>
public sealed class AsyncGameObject : AsyncInstance
{
    string path = "";
    Action<GameObject>? onReady;

    /// <summary>Shows the object with this path. Does nothing if it is already shown.</summary>
    /// <param name="onReady">Called once, after the next object has been placed.</param>
    public void Setup(string path, Action<GameObject>? onReady = null)
    {
        this.onReady = onReady ?? this.onReady;
        if (path.Equals(this.path, StringComparison.OrdinalIgnoreCase))
            return;
        this.path = path;
        Show(path);
    }

    /// <summary>Calls <see cref="Recycle"/> for all components of this type on a game object and below it.</summary>
    public static void RecycleChildren(GameObject root)
    {
        foreach (var place in root.GetComponentsInChildren<AsyncGameObject>(includeInactive: true))
            place.Recycle();
    }

    /// <summary>Returns the shown object to its pool.</summary>
    public void Recycle()
    {
        path = "";
        Hide();
    }

    protected override void OnShown(GameObject instance)
    {
        var ready = onReady;
        onReady = null;
        ready?.Invoke(instance);
    }
}
