using Zoqa.Engine;

namespace GameFrame;

/// <summary>Scene object in a pool. While it is not needed, it is inactive and has another parent.</summary>
/// <param name="parking">Parent of the object while it is not needed.</param>
public sealed class UIFormInstanceObject(string name, GameObject instance, Transform parking) : ObjectBase(name, instance)
{
    Transform? lastParent;

    public GameObject Instance => instance;

    protected internal override bool IsAlive => instance.Exists();

    protected override void OnSpawned()
    {
        instance.Transform.SetParent(lastParent.OrNull(), keepWorldPlace: false);
        instance.SetActive(true);
    }

    protected override void OnUnspawned()
    {
        lastParent = instance.Transform.Parent;
        instance.SetActive(false);
        instance.Transform.SetParent(parking, keepWorldPlace: false);
    }

    protected internal override void ReleaseTarget() => instance.Destroy();
}
