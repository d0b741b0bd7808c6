namespace GameFrame;

/// <summary>
/// Keys that obfuscate files, read from the program's settings (Directory.Build.props). All installations share them, because
/// they only deter curious players and protect no secret.
/// </summary>
public static class CipherKeys
{
    /// <summary>Key for saved records.</summary>
    public static string Save { get; } = Setting("Zoqa.SaveKey");

    /// <summary>Key for the framework's own files.</summary>
    public static string Framework { get; } = Setting("Zoqa.FrameworkKey");

    /// <summary>Default key for assets.</summary>
    public static string Asset { get; } = Setting("Zoqa.AssetKey");

    static string Setting(string name) =>
        AppContext.GetData(name) as string ?? throw new GameFrameException($"The program's settings lack '{name}'.");
}
