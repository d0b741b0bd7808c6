using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Drawing;

namespace Zoqa.Pools;

/// <summary>
/// Shows an effect while it is enabled. Templates only contain the path of the effect, which is loaded when it is needed.
/// </summary>
public sealed class AsyncEffectNode : AsyncInstance
{
    public string LoadPath { get; set; } = "";

    /// <summary>
    /// Whether to apply <see cref="OriLocalPos"/>, <see cref="OriLocalRotation"/> and <see cref="OriLocalScale"/>. Otherwise the
    /// effect is at the origin.
    /// </summary>
    public bool KeepOriTransProp { get; set; } = true;

    public Vector3 OriLocalPos { get; set; }

    /// <summary>Rotation of the effect in degrees.</summary>
    public Vector3 OriLocalRotation { get; set; }

    public Vector3 OriLocalScale { get; set; } = Vector3.One;

    /// <summary>Whether the effect is drawn directly in front of its canvas.</summary>
    public bool IsRelativeOrder { get; set; }

    /// <summary>Updates the drawing order. Call this when the sorting order of the canvas has changed.</summary>
    public void UpdateEffectLayerOrders()
    {
        if (!IsRelativeOrder || Instance == null || UIUtils.SortingCanvas(GameObject) is not { } canvas)
            return;
        var order = canvas.SortingOrder;
        foreach (var renderer in Instance.GetComponentsInChildren<Renderer>())
        {
            renderer.SortingLayer = canvas.SortingLayer;
            renderer.SortingOrder = ++order;
        }
    }

    protected override void OnEnable() => Show(LoadPath);

    protected override void OnDisable() => Hide();

    protected override void OnShown(GameObject instance)
    {
        if (KeepOriTransProp)
        {
            instance.Transform.LocalPosition = OriLocalPos;
            instance.Transform.LocalEulerAngles = OriLocalRotation;
            instance.Transform.LocalScale = OriLocalScale;
        }
        UpdateEffectLayerOrders();
    }
}
