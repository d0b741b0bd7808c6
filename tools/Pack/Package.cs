namespace Zoqa.Pack;

/// <summary>The game for one system: a folder that runs wherever it lies, and the same folder as one file.</summary>
/// <param name="root">Of the source tree.</param>
sealed class Package(string root, string system)
{
    /// <summary>The content's build needs them, not the game.</summary>
    static readonly string[] leftOut = ["build.json", ".turn"];

    /// <summary>Each system builds in a folder of its own: else parts of one get into the game of another.</summary>
    readonly string build = Path.Combine(root, "out", "build", system);

    readonly string folder = Path.Combine(root, "out", "packed", system, "Zoqa");

    bool IsMac => system.StartsWith("osx", StringComparison.Ordinal);

    bool IsWindows => system.StartsWith("win", StringComparison.Ordinal);

    string Starter => IsWindows ? "Zoqa.exe" : "Zoqa";

    /// <returns>The path of the archive.</returns>
    public string Make()
    {
        if (Directory.Exists(folder))
            Directory.Delete(folder, true);
        var program = IsMac ? Path.Combine(folder, "Zoqa.app", "Contents", "MacOS") : Path.Combine(folder, "game");
        Publish(program);
        CopyContent(Path.Combine(program, "content"));
        if (IsMac)
            DescribeApplication(Path.Combine(folder, "Zoqa.app", "Contents"));
        File.WriteAllText(Path.Combine(folder, "READ ME.txt"), Texts.ReadMe(IsMac, IsWindows).ReplaceLineEndings(IsWindows ? "\r\n" : "\n"));
        File.WriteAllText(Path.Combine(folder, "Licences.txt"), new Licences(root, build, system).Collect().ReplaceLineEndings(IsWindows ? "\r\n" : "\n"));

        var archive = Path.Combine(root, "out", "packed", $"Zoqa-{system}{(IsWindows ? ".zip" : ".tar.gz")}");
        if (IsWindows)
            Archive.Zip(folder, archive);
        else
            Archive.Tar(folder, archive, executable: Starter);
        return archive;
    }

    /// <summary>With all of .NET, as it comes: the game and its libraries find much of it by name.</summary>
    void Publish(string program)
    {
        // Who unpacks the game sees what to open, and not two hundred files. A Mac hides them by itself.
        string[] starter = IsMac ? [] : [$"-p:Starter={Path.Combine(folder, Starter)}", $"-p:StarterOpens=game{(IsWindows ? '\\' : '/')}Zoqa.dll"];
        Tool.Run(root, ["publish", "src/Desktop", "-c", "Release", "-r", system, "--self-contained", "--artifacts-path", build, "-o", program, "--nologo", "-v", "quiet",
            "-p:DebugType=embedded", .. starter]);
        if (!IsMac)
            File.Delete(Path.Combine(program, Starter));
        // Only a debugger would read what else the libraries bring.
        foreach (var symbols in Directory.GetFiles(program, "*.pdb"))
            File.Delete(symbols);
    }

    void DescribeApplication(string contents)
    {
        File.WriteAllText(Path.Combine(contents, "Info.plist"), Texts.BundleInfo);
        Directory.CreateDirectory(Path.Combine(contents, "Resources"));
        File.WriteAllBytes(Path.Combine(contents, "Resources", "Zoqa.icns"), MacIcon.Of(File.ReadAllBytes(Path.Combine(root, "out", "icon.ico"))));
    }

    void CopyContent(string target)
    {
        var source = Path.Combine(root, "out", "content");
        foreach (var file in Directory.EnumerateFiles(source, "*", SearchOption.AllDirectories))
        {
            var name = Path.GetRelativePath(source, file);
            if (leftOut.Contains(name))
                continue;
            var copy = Path.Combine(target, name);
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
    }
}
