using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Motion;

namespace GameFrame;

/// <summary>Ends of objects that may have ended already.</summary>
public static class GlobalEngineAPI
{
    public static void Destroy(GameObject? gameObject)
    {
        if (gameObject.Exists())
            gameObject.Destroy();
    }

    /// <param name="delay">In seconds of the game.</param>
    public static void Destroy(GameObject? gameObject, float delay)
    {
        if (gameObject.Exists())
            Tween.Call(delay, gameObject.Destroy).OwnedBy(gameObject);
    }
}

/// <summary>Copies of objects.</summary>
public static class GlobalSceneAPI
{
    /// <summary>Beside the template, in the world's own measure.</summary>
    public static GameObject Instantiate(GameObject template, Vector3 position, Quaternion rotation)
    {
        var copy = template.Clone(template.Transform.Parent);
        (copy.Transform.Position, copy.Transform.LocalRotation) = (position, rotation);
        return copy;
    }
}
