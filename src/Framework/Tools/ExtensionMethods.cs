using System.Numerics;
using Zoqa.Engine;

namespace GameFrame;

public static class ExtensionMethods
{
    /// <summary>Shows or hides an object by its scale. A hidden one stays active and continues to work.</summary>
    public static void SetVisible(this GameObject gameObject, bool visible)
    {
        gameObject.SetActive(true);
        gameObject.Transform.LocalScale = visible ? Vector3.One : Vector3.Zero;
    }

    public static bool IsVisible(this GameObject gameObject) => gameObject.Transform.LocalScale.LengthSquared() >= 1e-10f;

    public static void ResetTransformation(this Transform transform)
    {
        transform.Position = Vector3.Zero;
        transform.LocalRotation = Quaternion.Identity;
        transform.LocalScale = Vector3.One;
    }

    /// <summary>Moves an object to the origin of a parent, unrotated and with a scale of 1.</summary>
    public static void SetParentAtOrigin(this Transform transform, Transform? parent)
    {
        transform.SetParent(parent, keepWorldPlace: false);
        transform.LocalPosition = Vector3.Zero;
        transform.LocalRotation = Quaternion.Identity;
        transform.LocalScale = Vector3.One;
    }

    /// <summary>Sets the layer of an object and of everything below it.</summary>
    public static void SetLayerRecursively(this Transform node, int layer)
    {
        node.GameObject.Layer = layer;
        for (var i = 0; i < node.ChildCount; i++)
            node.GetChild(i).SetLayerRecursively(layer);
    }

    public static void ClearChild(this Transform node)
    {
        for (var i = node.ChildCount - 1; i >= 0; i--)
            node.GetChild(i).GameObject.Destroy();
    }
}
