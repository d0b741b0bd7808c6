namespace Zoqa.Engine.Assets;

/// <summary>How the path of an asset leads to its bundle.</summary>
public static class AssetPath
{
    public const string BundleSuffix = ".bundle";

    /// <summary>Pictures below it lie on no atlas.</summary>
    public const string TextureFolder = "Textures/";

    /// <summary>"UI/MainMenu/CoinLackUI.prefab" lies in the bundle "ui/mainmenu/coinlackui.prefab.bundle".</summary>
    public static string Bundle(string path) => path.ToLowerInvariant() + BundleSuffix;

    /// <summary>"UI/MainMenu/CoinLackUI.prefab" is named "CoinLackUI".</summary>
    public static string Name(string path) => Path.GetFileNameWithoutExtension(path);

    public static string Atlas(string name) => $"UIAtlas/{name}.spriteatlas";

    /// <summary>Where the sprite "atlas/sprite" or "Textures/FOLDER/NAME" lies.</summary>
    public static string OfSprite(string reference) => reference.StartsWith(TextureFolder, StringComparison.OrdinalIgnoreCase)
        ? reference + ".png"
        : Atlas(reference[..Math.Max(reference.LastIndexOf('/'), 0)]);

    public static string Template(string name) => name + ".prefab";

    public static string Clip(string name) => name + ".anim";

    public static string Scene(string name) => Template("Scenes/" + name);

    public static string Particles(string name) => name + ".particle";

    /// <summary>The look "words/gold" is what several things wear.</summary>
    public static string Look(string name) => $"Materials/{name}.mat";

    /// <summary>The sound "once/click" lies with the game's others.</summary>
    public static string Sound(string name) => $"Audio/{name}.ogg";

    public static string Picture(string name) => TextureFolder + name + ".png";
}
