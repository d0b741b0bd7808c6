using System.IO.Pipes;
using System.Net.Sockets;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text;

namespace Zoqa.Engine;

/// <summary>Lets one copy of the program at a time work on a folder of the user. It ends with the process, however that ends.</summary>
public sealed partial class OnlyCopy : IDisposable
{
    const int PatienceInMilliseconds = 1000, MostCalls = 5;

    /// <summary>What systems call it when another process holds a file: Windows, Linux, macOS.</summary>
    static readonly int[] held = [unchecked((int)0x80070020), 11, 35];

    readonly FileStream? claim;
    readonly CancellationTokenSource ended = new();
    readonly string name;

    OnlyCopy(FileStream? claim, string name) => (this.claim, this.name) = (claim, name);

    /// <summary>Null when a copy works on this folder already; one that is about to end is waited for. Where nothing can be written, any number may.</summary>
    public static OnlyCopy? Claim(string folder)
    {
        folder = Path.GetFullPath(folder);
        var name = "zoqa-" + Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(folder)))[..16];
        for (var calls = 0; calls < MostCalls; calls++)
            try
            {
                CreateForOneUser(folder);
                return new(new(Path.Combine(folder, "running.lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None), name);
            }
            catch (IOException error) when (Array.IndexOf(held, error.HResult) >= 0)
            {
                if (IsAnswered(name))
                    return null;
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                return new(null, name);
            }
        return null;
    }

    /// <summary>Calls back in a frame whenever somebody tries to open a second copy, until the program is about to end.</summary>
    public async void Answer(Action call)
    {
        Platform.Quitting += ended.Cancel;
        try
        {
            while (true)
            {
                using var pipe = new NamedPipeServerStream(name, PipeDirection.In, 1, PipeTransmissionMode.Byte, PipeOptions.Asynchronous | PipeOptions.CurrentUserOnly);
                await pipe.WaitForConnectionAsync(ended.Token).ConfigureAwait(false);
                MainThread.Post(call);
            }
        }
        catch (OperationCanceledException)
        {
            // The program ends.
        }
        catch (Exception error) when (IsOfPipe(error))
        {
            Log.Warning($"A second copy will not be able to call this one: {error.Message}");
        }
    }

    public void Dispose()
    {
        Platform.Quitting -= ended.Cancel;
        ended.Cancel();
        claim?.Dispose();
    }

    /// <summary>In it lie the words that open the player's shop on a server. Windows keeps such folders from others by itself.</summary>
    static void CreateForOneUser(string folder)
    {
        if (OperatingSystem.IsWindows())
            Directory.CreateDirectory(folder);
        else
            Directory.CreateDirectory(folder, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);
    }

    static bool IsAnswered(string name)
    {
        // Windows lets only the program that the user has just opened come to the front, or whom that allows to.
        const int Anybody = -1;
        if (OperatingSystem.IsWindows())
            AllowSetForegroundWindow(Anybody);
        try
        {
            using var pipe = new NamedPipeClientStream(".", name, PipeDirection.Out, PipeOptions.CurrentUserOnly);
            pipe.Connect(PatienceInMilliseconds);
            return true;
        }
        catch (Exception error) when (error is TimeoutException || IsOfPipe(error))
        {
            Log.Warning($"The running copy does not answer: {error.Message}");
            return false;
        }
    }

    /// <summary>On Linux and macOS it is a socket in the folder for temporary files, which may be missing or have too long a path.</summary>
    static bool IsOfPipe(Exception error) => error is IOException or UnauthorizedAccessException or SocketException or ArgumentException;

    [LibraryImport("user32")]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool AllowSetForegroundWindow(int process);
}
