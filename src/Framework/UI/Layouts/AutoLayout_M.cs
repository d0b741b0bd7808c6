using Zoqa.Engine;

namespace GameFrame;

/// <summary>Places the active children when it is asked to, and makes its own rectangle large enough for them.</summary>
public abstract class AutoLayout_M : Component
{
    /// <summary>Whether there is room above the first row.</summary>
    public bool topHaveGap { get; set; }

    public float topGap { get; set; }

    /// <summary>Whether there is room below the last row.</summary>
    public bool downHaveGap { get; set; }

    public float downGap { get; set; }

    /// <summary>Children that stay where they are.</summary>
    [Runtime] public IReadOnlyCollection<RectTransform> noLayoutChilds { get; set; } = [];

    public RectTransform RectTrans => GameObject.RectTransform;

    /// <summary>The room above the first row and below the last one.</summary>
    public float Margins => Above + Below;

    protected float Above => topHaveGap ? topGap : 0;

    protected float Below => downHaveGap ? downGap : 0;

    public void RefreshChildsLayout() => Place([.. RectTrans.ActiveChildren().Where(child => !noLayoutChilds.Contains(child))]);

    /// <summary>Call it when one child has changed; those after it move along.</summary>
    public void RefreshOneChildLayout(RectTransform child)
    {
        if (noLayoutChilds.Contains(child))
            CLog.Error($"Error[{GetType().Name}]:{Name}不能够刷新不受布局控制的节点");
        else
            RefreshChildsLayout();
    }

    protected abstract void Place(IReadOnlyList<RectTransform> children);
}
