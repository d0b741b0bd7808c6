using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Motion;

namespace GameFrame;

/// <summary>Copies objects, and destroys them after a delay.</summary>
public static class GlobalEngineAPI
{
    /// <summary>Copies an object. The copy has the same parent.</summary>
    public static GameObject Instantiate(GameObject source) => source.Clone(source.Transform.Parent);

    /// <param name="gameObject">Object to destroy. Other code may destroy it earlier.</param>
    /// <param name="delay">Delay in seconds. The time scale applies.</param>
    public static void Destroy(GameObject? gameObject, float delay)
    {
        if (gameObject.Exists())
            Tween.Call(delay, gameObject.Destroy).OwnedBy(gameObject);
    }
}

/// <summary>Copies objects to a place in the world.</summary>
public static class GlobalSceneAPI
{
    /// <param name="rotation">Local rotation below the parent of the template.</param>
    public static GameObject Instantiate(GameObject template, Vector3 position, Quaternion rotation)
    {
        var copy = GlobalEngineAPI.Instantiate(template);
        copy.Transform.Position = position;
        copy.Transform.LocalRotation = rotation;
        return copy;
    }
}
