namespace Zoqa.Engine.Assets;

/// <summary>Converts short names of assets to paths, and paths to the names of bundles.</summary>
public static class AssetPath
{
    public const string BundleSuffix = ".bundle";

    /// <summary>Folder of the textures and sprites that are not on an atlas.</summary>
    public const string TextureFolder = "Textures/";

    /// <summary>Name of the bundle that contains an asset: "ui/coinlackui.prefab.bundle" for "UI/CoinLackUI.prefab".</summary>
    public static string Bundle(string path) => path.ToLowerInvariant() + BundleSuffix;

    /// <summary>Name of an asset within its bundle: "CoinLackUI" for "UI/CoinLackUI.prefab".</summary>
    public static string Name(string path) => Path.GetFileNameWithoutExtension(path);

    public static string Atlas(string name) => $"UIAtlas/{name}.spriteatlas";

    /// <summary>Path of the atlas or texture that contains the sprite "atlas/sprite" or "Textures/FOLDER/NAME".</summary>
    public static string OfSprite(string reference) => reference.StartsWith(TextureFolder, StringComparison.OrdinalIgnoreCase)
        ? reference + ".png"
        : Atlas(reference[..Math.Max(reference.LastIndexOf('/'), 0)]);

    public static string Template(string name) => name + ".prefab";

    public static string Clip(string name) => name + ".anim";

    public static string Scene(string name) => Template("Scenes/" + name);

    public static string Particles(string name) => name + ".particle";

    /// <summary>Path of a look that several objects share, such as "words/gold".</summary>
    public static string Look(string name) => $"Materials/{name}.mat";

    /// <summary>Path of a sound such as "once/click".</summary>
    public static string Sound(string name) => $"Audio/{name}.ogg";

    public static string Picture(string name) => TextureFolder + name + ".png";
}
