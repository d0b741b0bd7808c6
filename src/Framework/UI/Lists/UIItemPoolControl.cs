using System.Numerics;
using System.Runtime.CompilerServices;
using Zoqa.Engine;

namespace GameFrame;

/// <summary>
/// Pool for cells that lists do not need at the moment. The one that has been unused for longest is reused first.
/// </summary>
public sealed class UIItemPoolControl : ControlBase<UIItemPoolControl>
{
    readonly Dictionary<GameObject, Queue<GameObject>> idleOf = [];

    /// <summary>The template of each copy that is in use.</summary>
    readonly ConditionalWeakTable<GameObject, GameObject> templateOf = [];
    GameObject? root;

    Transform Root
    {
        get
        {
            if (!root.Exists())
            {
                root = new("Pool");
                root.SetActive(false);
                root.KeepAcrossScenes();
            }
            return root.Transform;
        }
    }

    public override void OnInit() => _ = Root;

    // Destroys the copies of templates that no longer exist, because they cannot be requested again.
    public override void Updata(float elapsed, float realElapsed)
    {
        foreach (var (template, idle) in idleOf)
        {
            if (template.Exists())
                continue;
            foreach (var instance in idle)
                instance.Destroy();
            idleOf.Remove(template);
        }
    }

    public override void OnDispose()
    {
        base.OnDispose();
        root?.Destroy();
    }

    /// <summary>Starts to keep the copies of a template. Some can be created in advance.</summary>
    public void CreatePool(GameObject? template, int count = 0)
    {
        if (!template.Exists())
            CLog.Error("prefab 加载错误，请检查");
        else if (!idleOf.ContainsKey(template))
        {
            var idle = idleOf[template] = [];
            while (idle.Count < count)
                idle.Enqueue(template.Clone(Root));
        }
    }

    /// <summary>Returns an active copy, at the origin of its parent.</summary>
    public GameObject Spawn(GameObject template, Transform? parent = null) =>
        Spawn(template, parent, Vector3.Zero, Vector3.One, Quaternion.Identity);

    public GameObject Spawn(GameObject template, Transform? parent, Vector3 position, Vector3 scale, Quaternion rotation)
    {
        var instance = Take(template);
        var place = instance.Transform;
        place.SetParent(parent, keepWorldPlace: false);
        place.LocalPosition = position;
        place.LocalScale = scale;
        place.LocalRotation = rotation;
        instance.SetActive(true);
        return instance;
    }

    /// <summary>
    /// Returns a copy to the pool. A copy that did not come from a pool is destroyed, with a warning in the log.
    /// </summary>
    public void Recycle(GameObject? instance)
    {
        if (!instance.Exists())
            return;
        if (!templateOf.TryGetValue(instance, out var template))
            CLog.Warning("没回收物体，请检查代码" + instance.Name);
        if (template == null || !idleOf.TryGetValue(template, out var idle))
        {
            instance.Destroy();
            return;
        }
        templateOf.Remove(instance);
        idle.Enqueue(instance);
        instance.SetActive(false);
        instance.Transform.SetParent(Root, keepWorldPlace: false);
    }

    GameObject Take(GameObject template)
    {
        if (!idleOf.TryGetValue(template, out var idle))
            return template.Clone();
        GameObject? instance = null;
        while (!instance.Exists())
            if (!idle.TryDequeue(out instance))
                instance = template.Clone();
        templateOf.Add(instance, template);
        return instance;
    }
}
