using System.Runtime.InteropServices;

namespace Zoqa.Engine;

/// <summary>The memory that native libraries use, most of all for pictures.</summary>
public static unsafe class NativeHeap
{
    /// <summary>
    /// Options of mallopt: the size from which a block can be returned separately, and the amount of unused memory to keep.
    /// </summary>
    const int MmapThreshold = -3, TrimThreshold = -1;

    /// <summary>
    /// Makes the C library of Linux return the memory of large pictures to the system as soon as they are freed. By default it
    /// only does so for the first one, and keeps the memory of all that are freed later.
    /// </summary>
    public static void ReturnPictures()
    {
        if (!OperatingSystem.IsLinux() || !NativeLibrary.TryLoad("libc.so.6", out var library))
            return;
        if (!NativeLibrary.TryGetExport(library, "mallopt", out var function))
            return;
        var setOption = (delegate* unmanaged<int, int, int>)function;
        setOption(MmapThreshold, 512 << 10);
        setOption(TrimThreshold, 8 << 20);
    }
}
