using System.IO.Pipes;
using System.Net.Sockets;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text;

namespace Zoqa.Engine;

/// <summary>
/// Locks a folder of player data, so that only one running copy of the program uses it. The lock ends with the process, even
/// after a crash.
/// </summary>
public sealed partial class SingleInstance : IDisposable
{
    const int TimeoutMilliseconds = 1000, MaxAttempts = 5;

    /// <summary>Error codes for a file that another process has locked: on Windows, Linux and macOS.</summary>
    static readonly int[] fileIsLocked = [unchecked((int)0x80070020), 11, 35];

    readonly FileStream? lockFile;
    readonly CancellationTokenSource ended = new();
    readonly string pipeName;

    SingleInstance(FileStream? lockFile, string pipeName)
    {
        this.lockFile = lockFile;
        this.pipeName = pipeName;
    }

    /// <summary>
    /// Locks a folder. Returns null if another copy of the program is using it, but waits for a copy that is closing. A folder
    /// that cannot be written to is not locked, so any number of copies can use it.
    /// </summary>
    public static SingleInstance? Claim(string folder)
    {
        folder = Path.GetFullPath(folder);
        var pipeName = "zoqa-" + Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(folder)))[..16];
        for (var attempt = 0; attempt < MaxAttempts; attempt++)
            try
            {
                CreatePrivateFolder(folder);
                return new(new(Path.Combine(folder, "running.lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None), pipeName);
            }
            catch (IOException error) when (Array.IndexOf(fileIsLocked, error.HResult) >= 0)
            {
                if (CallOtherCopy(pipeName))
                    return null;
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                return new(null, pipeName);
            }
        return null;
    }

    /// <summary>
    /// Calls back on the main thread whenever the player tries to start a second copy. Stops when the program is about to end.
    /// </summary>
    public async void OnSecondStart(Action call)
    {
        Platform.Quitting += ended.Cancel;
        try
        {
            while (true)
            {
                using var pipe = new NamedPipeServerStream(
                    pipeName, PipeDirection.In, 1, PipeTransmissionMode.Byte, PipeOptions.Asynchronous | PipeOptions.CurrentUserOnly);
                await pipe.WaitForConnectionAsync(ended.Token).ConfigureAwait(false);
                MainThread.Post(call);
            }
        }
        catch (OperationCanceledException)
        {
            // The program ends.
        }
        catch (Exception error) when (IsPipeError(error))
        {
            Log.Warning($"A second copy will not be able to call this one: {error.Message}");
        }
    }

    public void Dispose()
    {
        Platform.Quitting -= ended.Cancel;
        ended.Cancel();
        lockFile?.Dispose();
    }

    /// <summary>
    /// Creates a folder that other users cannot read, because it contains the player's login for a server. On Windows, a user's
    /// folders are private anyway.
    /// </summary>
    static void CreatePrivateFolder(string folder)
    {
        const UnixFileMode onlyOwner = UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute;
        if (OperatingSystem.IsWindows())
        {
            Directory.CreateDirectory(folder);
            return;
        }
        Directory.CreateDirectory(folder, onlyOwner);
        // The player may have created the folder before the first start. One that they have chosen themselves may be shared.
        if (folder != Platform.DefaultUserFolder)
            return;
        try
        {
            File.SetUnixFileMode(folder, onlyOwner);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"Other users may be able to read '{folder}': {error.Message}");
        }
    }

    /// <summary>Asks the copy that is already running to show itself. Returns whether it answers.</summary>
    static bool CallOtherCopy(string pipeName)
    {
        // On Windows, only the program that the user has just started may bring a window to the front. It can pass on that right.
        const int AnyProcess = -1;
        if (OperatingSystem.IsWindows())
            AllowSetForegroundWindow(AnyProcess);
        try
        {
            using var pipe = new NamedPipeClientStream(".", pipeName, PipeDirection.Out, PipeOptions.CurrentUserOnly);
            pipe.Connect(TimeoutMilliseconds);
            return true;
        }
        catch (Exception error) when (error is TimeoutException || IsPipeError(error))
        {
            Log.Warning($"The running copy does not answer: {error.Message}");
            return false;
        }
    }

    /// <summary>
    /// Whether an error comes from the pipe. On Linux and macOS that is a socket in the folder for temporary files, which may be
    /// missing or have too long a path.
    /// </summary>
    static bool IsPipeError(Exception error) => error is IOException or UnauthorizedAccessException or SocketException or ArgumentException;

    [LibraryImport("user32")]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool AllowSetForegroundWindow(int process);
}
