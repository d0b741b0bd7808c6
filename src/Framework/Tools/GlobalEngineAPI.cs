using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Motion;

namespace GameFrame;

/// <summary>Copies of objects, and their end at its time.</summary>
public static class GlobalEngineAPI
{
    /// <summary>Beside the source.</summary>
    public static GameObject Instantiate(GameObject source) => source.Clone(source.Transform.Parent);

    /// <param name="gameObject">May be gone before.</param>
    /// <param name="delay">In seconds of the game.</param>
    public static void Destroy(GameObject? gameObject, float delay)
    {
        if (gameObject.Exists())
            Tween.Call(delay, gameObject.Destroy).OwnedBy(gameObject);
    }
}

/// <summary>Copies at a place of the world.</summary>
public static class GlobalSceneAPI
{
    /// <param name="rotation">Within the template's parent.</param>
    public static GameObject Instantiate(GameObject template, Vector3 position, Quaternion rotation)
    {
        var copy = GlobalEngineAPI.Instantiate(template);
        (copy.Transform.Position, copy.Transform.LocalRotation) = (position, rotation);
        return copy;
    }
}
