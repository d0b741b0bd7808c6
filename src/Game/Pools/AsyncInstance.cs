using Zoqa.Engine;

namespace Zoqa.Pools;

/// <summary>Shows one pooled object at a time as its child, as soon as the template is loaded.</summary>
public abstract class AsyncInstance : Component
{
    int lastRequest;

    protected GameObject? Instance { get; private set; }

    static NormalPool Pool => GameFrameEntry.GetModule<ObjectPoolManager>().NormalPool;

    protected void Show(string path)
    {
        Hide();
        if (string.IsNullOrEmpty(path))
        {
            CLog.Error($"资源路径为空错误: {this}");
            return;
        }
        var request = lastRequest;
        Pool.Spawn(path, instance =>
        {
            if (request == lastRequest && !IsDestroyed && instance != null)
                Place(instance);
            else if (instance.Exists())
                Pool.UnSpawn(instance);
        });
    }

    /// <summary>Returns the object to its pool, or cancels the request if it is still loading.</summary>
    protected void Hide()
    {
        lastRequest++;
        if (Instance.Exists())
            Pool.UnSpawn(Instance);
        Instance = null;
    }

    /// <summary>Called when the object has been placed at the origin of this one.</summary>
    protected abstract void OnShown(GameObject instance);

    void Place(GameObject instance)
    {
        Instance = instance;
        if (instance.Layer != GameObject.Layer)
            instance.Transform.SetLayerRecursively(GameObject.Layer);
        instance.Transform.SetParentAtOrigin(Transform);
        OnShown(instance);
    }
}
