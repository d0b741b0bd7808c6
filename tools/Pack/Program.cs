/*
 * Checks the requested systems, finds the source tree, builds the content once, then has Package
 * make a folder and an archive for each system in turn. The content must come first, because each
 * package copies it from out/content.
 */
using System.Runtime.InteropServices;
using Zoqa.Pack;

// Packs the game for players who have no development tools: Zoqa.Pack [SYSTEM...]
string[] systems = ["linux-arm64", "linux-x64", "osx-arm64", "osx-x64", "win-x64"];
var wanted = args.Length > 0 ? args : [RuntimeInformation.RuntimeIdentifier];
// One unknown name, such as "win-x86", stops the run before anything is built. "--help" also gets
// here, since it is no system.
if (wanted.Except(systems).Any())
{
    Console.WriteLine($"""
        ./pack [SYSTEM...] makes a folder and an archive of the game that run without anything else installed.
        The systems are {string.Join(", ", systems)}; the default is this computer's.
        """);
    return wanted is ["--help" or "-h"] ? 0 : 1;
}

var root = AppContext.BaseDirectory;
// Climbs from the program's own folder, so the current directory does not matter. Above the file
// system's root, GetDirectoryName returns null.
while (!File.Exists(Path.Combine(root, "Zoqa.slnx")))
    root = Path.GetDirectoryName(root) ?? throw new DirectoryNotFoundException("The game's sources are not around this program.");
try
{
    Console.WriteLine("Building the content.");
    Tool.Run(root, "run", "--project", "tools/Content", "-c", "Release");
    foreach (var system in wanted)
    {
        Console.WriteLine($"Building the game for {system}. The first time, this takes some minutes.");
        var archive = new Package(root, system).Make();
        var megabytes = new FileInfo(archive).Length / 1e6;
        Console.WriteLine($"{Path.GetRelativePath(root, archive)} is ready ({megabytes:0} MB).");
        Console.WriteLine($"The folder {system} next to it contains the same files, unpacked.");
    }
    return 0;
}
catch (Exception error) when (error is IOException or UnauthorizedAccessException or InvalidOperationException)
{
    Console.Error.WriteLine(error.Message);
    return 1;
}
