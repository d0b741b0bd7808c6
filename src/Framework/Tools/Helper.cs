using Zoqa.Engine;

namespace GameFrame;

/// <summary>Creates objects whose only purpose is to contain a component.</summary>
public static class Helper
{
    public static T CreateHelper<T>() where T : Component, new() => new GameObject(typeof(T).Name).AddComponent<T>();

    /// <summary>
    /// Returns the only component of its type: finds it in the scene or creates it, and keeps it when the scene changes.
    /// </summary>
    public static T Single<T>(ref T? instance) where T : Component, new()
    {
        if (instance.Exists() && instance.GameObject.World == World.Current)
            return instance;
        instance = GameObject.FindObjectOfType<T>() ?? CreateHelper<T>();
        instance.GameObject.KeepAcrossScenes();
        return instance;
    }
}
