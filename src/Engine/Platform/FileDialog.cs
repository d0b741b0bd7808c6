using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Zoqa.Engine;

/// <summary>Lets the player choose a file in the system's own dialog.</summary>
public static unsafe class FileDialog
{
    /// <param name="kinds">File extensions to offer, such as "png;jpg"; empty for all files.</param>
    /// <param name="onChosen">Called in a later frame with the path of the file. The path is empty if the player has cancelled,
    /// or if there is no such dialog.</param>
    public static void Open(string kinds, Action<string> onChosen)
    {
        if (SDL_WasInit(SDL_InitFlags.SDL_INIT_VIDEO) == 0)
        {
            MainThread.Post(() => onChosen(""));
            return;
        }
        var request = new Request(kinds == "" ? "*" : kinds, onChosen);
        SDL_ShowOpenFileDialog(&OnClosed, GCHandle.ToIntPtr(GCHandle.Alloc(request)), null, request.Filter, 1, (byte*)null, false);
    }

    /// <summary>Called by the system when the dialog is closed, on any thread.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void OnClosed(nint handle, byte** files, int filter)
    {
        var gcHandle = GCHandle.FromIntPtr(handle);
        var request = (Request)gcHandle.Target!;
        gcHandle.Free();
        var path = files == null || *files == null ? "" : Marshal.PtrToStringUTF8((nint)(*files)) ?? "";
        request.Complete(path);
    }

    /// <summary>Keeps the filter in memory, because the dialog uses it until it is closed.</summary>
    sealed class Request
    {
        readonly byte* text;
        readonly Action<string> onChosen;

        public Request(string kinds, Action<string> onChosen)
        {
            this.onChosen = onChosen;
            text = (byte*)Marshal.StringToCoTaskMemUTF8(kinds);
            Filter = (SDL_DialogFileFilter*)NativeMemory.Alloc((nuint)sizeof(SDL_DialogFileFilter));
            *Filter = new() { name = text, pattern = text };
        }

        public SDL_DialogFileFilter* Filter { get; }

        public void Complete(string path)
        {
            NativeMemory.Free(Filter);
            Marshal.FreeCoTaskMem((nint)text);
            MainThread.Post(() => onChosen(path));
        }
    }
}
