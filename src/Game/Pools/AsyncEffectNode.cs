using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Drawing;

namespace Zoqa.Pools;

/// <summary>Shows an effect while it is enabled: a template names the effect's path instead of holding its objects.</summary>
public sealed class AsyncEffectNode : AsyncInstance
{
    public string LoadPath { get; set; } = "";

    /// <summary>Off, the effect stays at the origin, whatever the three values below say.</summary>
    public bool KeepOriTransProp { get; set; } = true;

    public Vector3 OriLocalPos { get; set; }

    /// <summary>In degrees.</summary>
    public Vector3 OriLocalRotation { get; set; }

    public Vector3 OriLocalScale { get; set; } = Vector3.One;

    /// <summary>Draws the effect before the canvas that it is on.</summary>
    public bool IsRelativeOrder { get; set; }

    /// <summary>Call it when the canvas has changed its place among the others.</summary>
    public void UpdateEffectLayerOrders()
    {
        if (!IsRelativeOrder || Instance == null || UIUtils.SortingCanvas(GameObject) is not { } canvas)
            return;
        var order = canvas.SortingOrder;
        foreach (var renderer in Instance.GetComponentsInChildren<Renderer>())
            (renderer.SortingLayer, renderer.SortingOrder) = (canvas.SortingLayer, ++order);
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
