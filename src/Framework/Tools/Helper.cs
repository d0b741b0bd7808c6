using Zoqa.Engine;

namespace GameFrame;

/// <summary>Objects that exist only to carry one component.</summary>
public static class Helper
{
    public static T CreateHelper<T>() where T : Component, new() => new GameObject(typeof(T).Name).AddComponent<T>();

    /// <summary>The one component of its kind, found in the scene or created, and kept when the scene changes.</summary>
    public static T Single<T>(ref T? instance) where T : Component, new()
    {
        if (instance.Exists() && instance.GameObject.World == World.Current)
            return instance;
        instance = GameObject.FindObjectOfType<T>() ?? CreateHelper<T>();
        instance.GameObject.KeepAcrossScenes();
        return instance;
    }
}
