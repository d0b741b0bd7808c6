using Zoqa.Engine;

namespace GameFrame;

/// <summary>
/// Returns an effect to the <see cref="NormalPool"/> after some time. An effect that is deactivated earlier is destroyed.
/// </summary>
public sealed class AutoRelease : Component
{
    float secondsLeft;

    /// <summary>Seconds until the effect is returned.</summary>
    public float AutoReleaseTime { get; set; }

    protected override void OnEnable() => secondsLeft = AutoReleaseTime;

    protected override void Update()
    {
        if (secondsLeft <= 0)
            return;
        secondsLeft -= Time.DeltaTime;
        if (secondsLeft <= 0)
            GameFrameEntry.GetModule<ObjectPoolManager>().NormalPool.UnSpawn(GameObject);
    }

    protected override void OnDisable()
    {
        if (secondsLeft > 0 && !GameObject.ActiveInHierarchy)
            GameObject.Destroy();
    }
}
