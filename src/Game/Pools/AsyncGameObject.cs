using Zoqa.Engine;

namespace Zoqa.Pools;

/// <summary>Shows the object that code asks for.</summary>
public sealed class AsyncGameObject : AsyncInstance
{
    string path = "";
    Action<GameObject>? onReady;

    /// <summary>Shows another object, unless it is this one already.</summary>
    /// <param name="onReady">Called once, when the object is next put in its place.</param>
    public void Setup(string path, Action<GameObject>? onReady = null)
    {
        this.onReady = onReady ?? this.onReady;
        if (path.Equals(this.path, StringComparison.OrdinalIgnoreCase))
            return;
        this.path = path;
        Show(path);
    }

    /// <summary>Takes back what all of them show at this object and below it.</summary>
    public static void RecycleChildren(GameObject root)
    {
        foreach (var place in root.GetComponentsInChildren<AsyncGameObject>(includeInactive: true))
            place.Recycle();
    }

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
