using Zoqa.Engine.Assets;
using Zoqa.Engine.Templates;

namespace Zoqa.Engine;

/// <summary>Changes what the world shows. A scene is a template under "scenes/"; persistent objects stay.</summary>
public static class Scenes
{
    /// <summary>The name of the scene, once its objects are there.</summary>
    public static Signal<string> Loaded { get; set; } = new();

    public static string Current { get; private set; } = "";

    public static bool Exists(string name) =>
        BundleStore.Content.Manifest.Find(AssetPath.Bundle(AssetPath.Scene(name))) != null;

    /// <summary>Reads in the background and changes between two frames, so that none shows half a scene.</summary>
    public static async Task Load(string name, bool additive = false)
    {
        if (await BundleStore.Content.OpenAsync(AssetPath.Bundle(AssetPath.Scene(name))) != null)
            Enter(name, additive);
    }

    /// <summary>Changes within the call, for a program whose very first picture shows the scene.</summary>
    public static void LoadNow(string name)
    {
        if (BundleStore.Content.Open(AssetPath.Bundle(AssetPath.Scene(name))) != null)
            Enter(name, additive: false);
    }

    static void Enter(string name, bool additive)
    {
        var template = BundleStore.Content.Load<Template>(AssetPath.Scene(name));
        if (!additive)
            World.Current.Clear();
        template.Instantiate();
        Current = name;
        Loaded.Raise(name);
    }
}
