namespace Zoqa.Pack;

/// <summary>Packs the game for one system, as a folder that can be moved anywhere, and as an archive of this folder.</summary>
/// <param name="root">The folder of the source tree.</param>
/// <param name="system">The .NET identifier of the system, such as "win-x64".</param>
sealed class Package(string root, string system)
{
    /// <summary>Files in the content folder that only the content build needs.</summary>
    static readonly string[] leftOut = ["build.json", ".turn"];

    /// <summary>
    /// The build folder. Each system has its own, because otherwise files of one system could get into the game for another.
    /// </summary>
    readonly string build = Path.Combine(root, "out", "build", system);

    readonly string folder = Path.Combine(root, "out", "packed", system, "Zoqa");

    bool IsMac => system.StartsWith("osx", StringComparison.Ordinal);

    bool IsWindows => system.StartsWith("win", StringComparison.Ordinal);

    /// <summary>Name of the file that the player opens.</summary>
    string Starter => IsWindows ? "Zoqa.exe" : "Zoqa";

    /// <summary>Creates the folder and the archive.</summary>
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
        Write("READ ME.txt", Texts.ReadMe(IsMac, IsWindows));
        Write("Licences.txt", new Licences(root, build, system).Collect());

        var archive = Path.Combine(root, "out", "packed", $"Zoqa-{system}{(IsWindows ? ".zip" : ".tar.gz")}");
        if (IsWindows)
            Archive.Zip(folder, archive);
        else
            Archive.Tar(folder, archive, executable: Starter);
        return archive;
    }

    /// <summary>Writes a text for the player, with the line endings of their system.</summary>
    void Write(string name, string text) =>
        File.WriteAllText(Path.Combine(folder, name), text.ReplaceLineEndings(IsWindows ? "\r\n" : "\n"));

    /// <summary>
    /// Builds the program, including all of .NET. Nothing is trimmed, because the game and its libraries find much of it by name.
    /// </summary>
    void Publish(string program)
    {
        // The file to open is outside the folder with hundreds of other files, so that players find it. macOS hides that folder.
        var game = IsWindows ? @"game\Zoqa.dll" : "game/Zoqa.dll";
        string[] starter = IsMac ? [] : [$"-p:Starter={Escape(Path.Combine(folder, Starter))}", $"-p:StarterOpens={game}"];
        string[] folders = [$"-p:ArtifactsPath={Escape(build)}", $"-p:PublishDir={Escape(program)}/"];
        Tool.Run(root, ["publish", "src/Desktop", "-c", "Release", "-r", system, "--self-contained", .. folders,
            "--nologo", "-v", "quiet", "-p:DebugType=embedded", .. starter]);
        if (!IsMac)
            File.Delete(Path.Combine(program, Starter));
        // The debug symbols of the libraries are not needed.
        foreach (var symbols in Directory.GetFiles(program, "*.pdb"))
            File.Delete(symbols);
    }

    /// <summary>Escapes a path for the command line of the build, where a comma or semicolon would end it.</summary>
    static string Escape(string path) => path.Replace("%", "%25").Replace(",", "%2C").Replace(";", "%3B");

    /// <summary>Adds the files that make a folder an application on macOS.</summary>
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
