using System.Runtime.InteropServices;

namespace Zoqa.Engine;

/// <summary>The memory of everything that is not written in C#, pictures above all.</summary>
public static unsafe class NativeHeap
{
    const int LargeFrom = -3, SpareAtMost = -1;

    /// <summary>
    /// What large pictures have left goes back to the system at once. Otherwise the C library of most Linux systems learns from
    /// the first one that goes to keep the room of all later ones.
    /// </summary>
    public static void ReturnPictures()
    {
        if (!OperatingSystem.IsLinux() || !NativeLibrary.TryLoad("libc.so.6", out var library) || !NativeLibrary.TryGetExport(library, "mallopt", out var option))
            return;
        var set = (delegate* unmanaged<int, int, int>)option;
        set(LargeFrom, 512 << 10);
        set(SpareAtMost, 8 << 20);
    }
}
