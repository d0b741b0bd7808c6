namespace GameFrame;

/// <summary>
/// The keys that disguise files, from the program's settings (Directory.Build.props). Every installation has the same
/// ones: they keep curious eyes out and protect no secret.
/// </summary>
public static class CipherKeys
{
    /// <summary>Saved records.</summary>
    public static string Save { get; } = Setting("Zoqa.SaveKey");

    /// <summary>The framework's own files.</summary>
    public static string Framework { get; } = Setting("Zoqa.FrameworkKey");

    /// <summary>Assets without a key of their own.</summary>
    public static string Asset { get; } = Setting("Zoqa.AssetKey");

    static string Setting(string name) =>
        AppContext.GetData(name) as string ?? throw new GameFrameException($"The program's settings lack '{name}'.");
}
