using System.Diagnostics;
using GameFrame;
using Zoqa;
using Zoqa.Content;
using Zoqa.Content.Art;
using Zoqa.Content.Importers;
using Zoqa.Engine;

// Builds "content" into "out/content" of the source tree, or the folder given first into the one given second. What is written
// behind "--package" is a folder for a release: there all bundles lie flat and disguised, and the game plays from it. Words more
// choose the disguise ("stream" changes every byte, "memory" enciphers everything and takes longer to read) and the platform.
if (args is not [SecondTry.Once, .. var wishes])
    return SecondTry.Run(args);
args = wishes;
var root = AppContext.BaseDirectory;
while (!Directory.Exists(Path.Combine(root, "content")) && Path.GetDirectoryName(root) is { } parent)
    root = parent;
string[] release = [.. args.SkipWhile(static word => word != "--package").Skip(1)];
IBundleEncryption disguise = release.Contains("stream") ? new FileStreamEncryption() : release.Contains("memory") ? new MemoryEncryption() : new JQZEncryption();
args = [.. args.TakeWhile(static word => word != "--package")];
var source = args.ElementAtOrDefault(0) ?? Path.Combine(root, "content");
var output = args.ElementAtOrDefault(1) ?? Path.Combine(root, "out", "content");

AtomicFile.OutlastsPowerCuts = false;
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
var (drawing, icon) = (Path.Combine(source, "textures", "Brand", "icon.svg"), Path.Combine(root, "out", "icon.ico"));
// After each new one the program is compiled anew.
if (args.Length == 0 && File.GetLastWriteTimeUtc(icon) < File.GetLastWriteTimeUtc(drawing))
    AtomicFile.Write(icon, IconFile.Of(File.ReadAllText(drawing)));
Console.WriteLine($"Content: {build.Total} bundles, {build.Made} made, {clock.Elapsed.TotalSeconds:0.0} s");
if (succeeded && release is [var folder, .. var words])
    build.WritePackage(folder, disguise, Array.Find(Enum.GetValues<EReleasePlatform>(), platform => words.Contains($"{platform}")));
return succeeded ? 0 : 1;
