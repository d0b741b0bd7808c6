using Zoqa.Engine;

namespace GameFrame;

/// <summary>Gives an effect back to the pool of the game after a while. One that is switched off before that is spoilt, and destroyed.</summary>
public sealed class AutoRelease : Component
{
    float left;

    /// <summary>In seconds.</summary>
    public float AutoReleaseTime { get; set; }

    protected override void OnEnable() => left = AutoReleaseTime;

    protected override void Update()
    {
        if (left <= 0)
            return;
        left -= Time.DeltaTime;
        if (left <= 0)
            GameFrameEntry.GetModule<ObjectPoolManager>().NormalPool.UnSpawn(GameObject);
    }

    protected override void OnDisable()
    {
        if (left > 0 && !GameObject.ActiveInHierarchy)
            GameObject.Destroy();
    }
}
