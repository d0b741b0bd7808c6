using System.Runtime.InteropServices;
using GameFrame;
using Zoqa;
using Zoqa.Desktop;
using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Surroundings;

if (Option("--data") is { } data)
    Platform.UserFolder = Path.GetFullPath(data);
NativeHeap.ReturnPictures();
using var instance = SingleInstance.Claim(Platform.UserFolder);
if (instance == null)
{
    Console.WriteLine("Zoqa is open already.");
    return 0;
}
using var log = new LogFile();
var saved = new TaskCompletionSource();
var signals = Array.ConvertAll(
    [PosixSignal.SIGTERM, PosixSignal.SIGINT, PosixSignal.SIGHUP], signal => PosixSignalRegistration.Create(signal, Quit));
try
{
    var scene = Option("--scene") ?? Startup.FirstScene;
    Startup.Prepare(scene);
    Enum.TryParse(Option("--draw"), ignoreCase: true, out RenderBackend backend);
    using var window = new Window("Zoqa", 540, 960, backend) { Backdrop = new Street() };
    window.SetIcon(BundleStore.Content.Load<Texture>(AssetPath.Picture("Brand/icon")));
    instance.OnSecondStart(window.Raise);
    Startup.Begin(scene, Option("--lang"), withTools: args.Contains("--tools"));
    if (Option("--open") is { } wanted)
        SDKToolManager.GlobeIntent = Json.ToJson(new NotifyParams(null, wanted, null));
    window.Run();
    saved.SetResult();
    return 0;
}
catch (Exception error)
{
    Log.Error("Zoqa", error);
    // From now on, a signal ends the program immediately, because there may be nobody to close the message.
    saved.TrySetResult();
    Array.ForEach(signals, static signal => signal.Dispose());
    Window.Alert("Zoqa", error.Message);
    return 1;
}

string? Option(string name) => Array.IndexOf(args, name) is var at and >= 0 ? args.ElementAtOrDefault(at + 1) : null;

// Ends the program when it receives a signal, for example because its terminal is closed, and saves the game before.
void Quit(PosixSignalContext signal)
{
    signal.Cancel = true;
    Platform.Quit();
    // Windows ends the program as soon as this returns.
    saved.Task.Wait();
}
