using System.Numerics;
using System.Runtime.CompilerServices;
using Zoqa.Engine;

namespace GameFrame;

/// <summary>Keeps cells that lists do not need at the moment. What has waited longest is used first.</summary>
public sealed class UIItemPoolControl : ControlBase<UIItemPoolControl>
{
    readonly Dictionary<GameObject, Queue<GameObject>> idleOf = [];

    /// <summary>The template of each copy that is lent.</summary>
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

    /// <summary>What waits for a template that is gone would wait for ever.</summary>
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

    /// <summary>From now on copies of this template are kept. Some can be made ahead of time.</summary>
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

    /// <summary>A copy that is switched on, at the origin of its parent.</summary>
    public GameObject Spawn(GameObject template, Transform? parent = null) =>
        Spawn(template, parent, Vector3.Zero, Vector3.One, Quaternion.Identity);

    public GameObject Spawn(GameObject template, Transform? parent, Vector3 position, Vector3 scale, Quaternion rotation)
    {
        var instance = Take(template);
        var place = instance.Transform;
        place.SetParent(parent, keepWorldPlace: false);
        (place.LocalPosition, place.LocalScale, place.LocalRotation) = (position, scale, rotation);
        instance.SetActive(true);
        return instance;
    }

    /// <summary>Takes a copy back. One that nobody would ask for again is destroyed.</summary>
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
