using Zoqa.Engine;

namespace GameFrame;

/// <summary>A red dot with one or more types. It is visible while the trigger for at least one of them says so.</summary>
public abstract class RedDotItemBase : Component
{
    bool isShow;

    static RedDotModule Module => GameFrameEntry.GetModule<RedDotModule>();

    protected abstract int[] RedDotTypes { get; }

    protected abstract void RefreshRedDot(bool show);

    internal void CheckRedDot(RedDotArgsBase? args)
    {
        if (Module.IsAnyRedDotShow(RedDotTypes, args) is var show && show != isShow)
            RefreshRedDot(isShow = show);
    }

    protected override void Awake() => Module.AddRedDotItem(RedDotTypes, this);

    protected override void Start() => RefreshRedDot(isShow = Module.IsAnyRedDotShow(RedDotTypes));

    protected override void OnDestroy() => GameFrameEntry.HaveModule<RedDotModule>()?.RemoveRedDotItem(this);
}
