using Zoqa.Engine.Assets;
using Zoqa.Engine.Templates;

namespace Zoqa.Engine;

/// <summary>
/// Loads scenes. A scene is a template in the folder "scenes". Persistent objects remain when the scene changes.
/// </summary>
public static class Scenes
{
    /// <summary>Raised with the name of a scene when all its objects exist.</summary>
    public static Signal<string> Loaded { get; set; } = new();

    public static string Current { get; private set; } = "";

    public static bool Exists(string name) =>
        BundleStore.Content.Manifest.Find(AssetPath.Bundle(AssetPath.Scene(name))) != null;

    /// <summary>
    /// Loads a scene in the background, and switches to it between two frames, so that no frame shows half of it.
    /// </summary>
    public static async Task Load(string name, bool additive = false)
    {
        if (await BundleStore.Content.OpenAsync(AssetPath.Bundle(AssetPath.Scene(name))) != null)
            Enter(name, additive);
    }

    /// <summary>Loads a scene before it returns. For programs whose first frame already shows the scene.</summary>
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
