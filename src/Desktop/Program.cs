using System.Runtime.InteropServices;
using Zoqa;
using Zoqa.Desktop;
using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Surroundings;

if (Option("--data") is { } data)
    Platform.UserFolder = Path.GetFullPath(data);
NativeHeap.ReturnPictures();
using var only = OnlyCopy.Claim(Platform.UserFolder);
if (only == null)
{
    Console.WriteLine("Zoqa is open already.");
    return 0;
}
using var log = new LogFile();
using var terminated = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Quit);
using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, Quit);
try
{
    var scene = Option("--scene") ?? Startup.FirstScene;
    Startup.Prepare(scene);
    using var window = new Window("Zoqa", 540, 960) { Backdrop = new Street() };
    window.SetIcon(BundleStore.Content.Load<Texture>(AssetPath.Picture("Brand/icon")).Image);
    only.Answer(window.Raise);
    Startup.Begin(scene, Option("--lang"), withTools: args.Contains("--tools"));
    window.Run();
    return 0;
}
catch (Exception error)
{
    Log.Error("Zoqa", error);
    // Nobody may be there to read it: from here on a signal ends the program.
    terminated.Dispose();
    interrupted.Dispose();
    Window.Alert("Zoqa", error.Message);
    return 1;
}

string? Option(string name) => Array.IndexOf(args, name) is var at and >= 0 ? args.ElementAtOrDefault(at + 1) : null;

// Whoever ends the program this way loses nothing either.
void Quit(PosixSignalContext signal)
{
    signal.Cancel = true;
    Platform.Quit();
}
