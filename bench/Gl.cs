using System.Runtime.InteropServices;

namespace Zoqa.Bench;

/// <summary>Waits until the GPU has drawn everything. Without this, a frame would seem shorter than it is.</summary>
static unsafe class Gl
{
    static readonly delegate* unmanaged<void> finish = (delegate* unmanaged<void>)NativeLibrary.GetExport(NativeLibrary.Load(
        OperatingSystem.IsWindows() ? "opengl32" : OperatingSystem.IsMacOS() ? "/System/Library/Frameworks/OpenGL.framework/OpenGL" : "libGL.so.1"),
        "glFinish");

    public static void Finish() => finish();
}
