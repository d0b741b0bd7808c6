using Zoqa.Engine;

namespace GameFrame;

/// <summary>Cell of a <see cref="LoopScrollBaseView{T}"/>. While the player scrolls, it shows different entries.</summary>
public abstract class LoopBaseItem<T> : Component
{
    [Runtime] public LoopScrollBaseView<T>? referenceScrollView { get; set; }

    public RectTransform RectTrans => GameObject.RectTransform;

    /// <summary>Shows an entry. Must reset everything that the previous entry has changed.</summary>
    public abstract void Init(T config);
}
