using System.Runtime.InteropServices;
using GameFrame;
using Zoqa;
using Zoqa.Desktop;
using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Surroundings;

Options options;
try
{
    options = Options.Parse(args);
}
catch (FormatException error)
{
    Console.Error.WriteLine(error.Message);
    // There, the program has no terminal if it was opened by a shortcut.
    if (OperatingSystem.IsWindows())
        Window.Alert("Zoqa", error.Message);
    return 2;
}
if (options.Data is { } data)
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
    Startup.Prepare(options.Scene);
    using var window = new Window("Zoqa", 540, 960, options.Backend) { Backdrop = new Street() };
    window.SetIcon(BundleStore.Content.Load<Texture>(AssetPath.Picture("Brand/icon")));
    instance.OnSecondStart(window.Raise);
    Startup.Begin(options.Scene, options.Language, options.Tools);
    if (options.Place is { } place)
        SDKToolManager.GlobeIntent = Json.ToJson(new NotifyParams(null, place, null));
    window.Run();
    saved.SetResult();
    return 0;
}
catch (Exception error)
{
    if (error is NoWindowException)
        Log.Error(error.Message);
    else
        Log.Error("Zoqa", error);
    // From now on, a signal ends the program immediately, because there may be nobody to close the message.
    saved.TrySetResult();
    Array.ForEach(signals, static signal => signal.Dispose());
    Window.Alert("Zoqa", error.Message);
    return 1;
}

// Ends the program when it receives a signal, for example because its terminal is closed, and saves the game before.
void Quit(PosixSignalContext signal)
{
    signal.Cancel = true;
    Platform.Quit();
    // Windows ends the program as soon as this returns.
    saved.Task.Wait();
}
