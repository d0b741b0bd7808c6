using Zoqa.Engine;

namespace GameFrame;

/// <summary>A red dot with one or more types. It is visible while the trigger of at least one type returns true.</summary>
public abstract class RedDotItemBase : Component
{
    bool isShow;

    static RedDotModule Module => GameFrameEntry.GetModule<RedDotModule>();

    protected abstract int[] RedDotTypes { get; }

    protected abstract void RefreshRedDot(bool show);

    internal void CheckRedDot(RedDotArgsBase? args)
    {
        var show = Module.IsAnyRedDotShow(RedDotTypes, args);
        if (show == isShow)
            return;
        isShow = show;
        RefreshRedDot(show);
    }

    protected override void Awake() => Module.AddRedDotItem(RedDotTypes, this);

    protected override void Start()
    {
        isShow = Module.IsAnyRedDotShow(RedDotTypes);
        RefreshRedDot(isShow);
    }

    protected override void OnDestroy() => GameFrameEntry.HaveModule<RedDotModule>()?.RemoveRedDotItem(this);
}
