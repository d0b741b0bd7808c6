using Zoqa.Engine;

namespace GameFrame;

/// <summary>A cell of a <see cref="LoopScrollBaseView{T}"/>. It shows one entry after the other.</summary>
public abstract class LoopBaseItem<T> : Component
{
    [Runtime] public LoopScrollBaseView<T>? referenceScrollView { get; set; }

    public RectTransform RectTrans => GameObject.RectTransform;

    /// <summary>Shows an entry. Nothing of the one before may be left.</summary>
    public abstract void Init(T config);
}
