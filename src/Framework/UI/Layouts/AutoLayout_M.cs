using Zoqa.Engine;

namespace GameFrame;

/// <summary>
/// Places the active children when <see cref="RefreshChildsLayout"/> is called, and fits its own rectangle around them.
/// </summary>
public abstract class AutoLayout_M : Component
{
    /// <summary>Whether to leave <see cref="topGap"/> free above the first row.</summary>
    public bool topHaveGap { get; set; }

    public float topGap { get; set; }

    /// <summary>Whether to leave <see cref="downGap"/> free below the last row.</summary>
    public bool downHaveGap { get; set; }

    public float downGap { get; set; }

    /// <summary>Children that the layout does not move.</summary>
    [Runtime] public IReadOnlyCollection<RectTransform> noLayoutChilds { get; set; } = [];

    public RectTransform RectTrans => GameObject.RectTransform;

    /// <summary>Height of the space above the first row plus that below the last row.</summary>
    public float Margins => Above + Below;

    protected float Above => topHaveGap ? topGap : 0;

    protected float Below => downHaveGap ? downGap : 0;

    public void RefreshChildsLayout() => Place([.. RectTrans.ActiveChildren().Where(child => !noLayoutChilds.Contains(child))]);

    /// <summary>Call this when a child has changed. The children after it are moved, too.</summary>
    public void RefreshOneChildLayout(RectTransform child)
    {
        if (noLayoutChilds.Contains(child))
            CLog.Error($"Error[{GetType().Name}]:{Name}不能够刷新不受布局控制的节点");
        else
            RefreshChildsLayout();
    }

    protected abstract void Place(IReadOnlyList<RectTransform> children);
}
