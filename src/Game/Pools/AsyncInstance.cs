using Zoqa.Engine;

namespace Zoqa.Pools;

/// <summary>Shows one pooled object at a time below itself, as soon as its template is loaded.</summary>
public abstract class AsyncInstance : Component
{
    int wish;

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
        var own = wish;
        Pool.Spawn(path, instance =>
        {
            if (own == wish && !IsDestroyed && instance != null)
                Place(instance);
            else if (instance.Exists())
                Pool.UnSpawn(instance);
        });
    }

    /// <summary>Gives the object back, or does without it while it is still being loaded.</summary>
    protected void Hide()
    {
        wish++;
        if (Instance.Exists())
            Pool.UnSpawn(Instance);
        Instance = null;
    }

    /// <summary>The object is in its place, at the origin of this one.</summary>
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
