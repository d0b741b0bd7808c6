using System.Diagnostics;
using GameFrame;
using Zoqa;
using Zoqa.Content;
using Zoqa.Content.Art;
using Zoqa.Content.Importers;
using Zoqa.Engine;

// Usage: Zoqa.Content [CONTENT OUTPUT] [--package FOLDER [stream|memory] [PLATFORM]]
// Builds the folder "content" of the source tree into "out/content", or CONTENT into OUTPUT.
// --package also writes a release into FOLDER, from which the game can run: all bundles are in one folder, and encrypted.
// "stream" changes every byte, and "memory" encrypts everything, which takes longer to read.
if (args is not [CrashRetry.BuildOnly, .. var options])
    return CrashRetry.Run(args);
args = options;
var root = AppContext.BaseDirectory;
while (!Directory.Exists(Path.Combine(root, "content")) && Path.GetDirectoryName(root) is { } parent)
    root = parent;
string[] release = [.. args.SkipWhile(static argument => argument != "--package").Skip(1)];
IBundleEncryption encryption =
    release.Contains("stream") ? new FileStreamEncryption()
    : release.Contains("memory") ? new MemoryEncryption()
    : new JQZEncryption();
args = [.. args.TakeWhile(static argument => argument != "--package")];
var source = args.ElementAtOrDefault(0) ?? Path.Combine(root, "content");
var output = args.ElementAtOrDefault(1) ?? Path.Combine(root, "out", "content");

AtomicFile.FlushToDisk = false;
var clock = Stopwatch.StartNew();
Startup.DefineElements();
var build = new ContentBuild(source, output,
[
    new AtlasImporter(),
    new TextureImporter(),
    new TableImporter(),
    new SoundImporter(),
    new FontImporter(Path.Combine(root, "out", "fonts")),
    new DataImporter(),
    new LookImporter(),
    new GuestImporter(),
    new TemplateImporter(),
    new ClipImporter(),
    new ParticleImporter(),
]);
var succeeded = build.Run();
foreach (var line in build.Problems.Lines())
    Console.Error.WriteLine($"content/{line}");
var drawing = Path.Combine(source, "textures", "Brand", "icon.svg");
var icon = Path.Combine(root, "out", "icon.ico");
// Only writes the icon if the drawing has changed, because a new icon makes the compiler build the program again.
if (args.Length == 0 && File.GetLastWriteTimeUtc(icon) < File.GetLastWriteTimeUtc(drawing))
    AtomicFile.Write(icon, IconFile.Of(File.ReadAllText(drawing)));
Console.WriteLine($"Content: {build.Total} bundles, {build.Made} made, {clock.Elapsed.TotalSeconds:0.0} s");
if (succeeded && release is [var folder, .. var words])
    build.WritePackage(folder, encryption, Array.Find(Enum.GetValues<EReleasePlatform>(), platform => words.Contains($"{platform}")));
return succeeded ? 0 : 1;
