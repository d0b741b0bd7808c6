using Zoqa.Engine;

namespace GameFrame;

/// <summary>A scene object in a pool: switched off and out of the way while nobody needs it.</summary>
/// <param name="parking">Where it waits.</param>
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
