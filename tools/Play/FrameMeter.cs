using Zoqa.Engine;

namespace Zoqa.Play;

/// <summary>
/// Runs frames as a window does, which draws only when something has changed. Measures their CPU time and what they allocate.
/// </summary>
public sealed class FrameMeter(Offscreen host)
{
    TimeSpan updating, drawing;
    int frames, drawnFrames, allocatingFrames;
    long bytes;

    /// <summary>CPU time per frame, in milliseconds of all cores.</summary>
    public double Milliseconds => (updating + drawing).TotalMilliseconds / frames;

    internal void Frame()
    {
        var start = Environment.CpuUsage.TotalTime;
        var allocated = GC.GetAllocatedBytesForCurrentThread();
        host.Frame();
        allocated = GC.GetAllocatedBytesForCurrentThread() - allocated;
        bytes += allocated;
        allocatingFrames += allocated > 0 ? 1 : 0;
        var updated = Environment.CpuUsage.TotalTime;
        updating += updated - start;
        frames++;
        if (!World.Current.NeedsDrawing)
            return;
        host.Draw();
        drawing += Environment.CpuUsage.TotalTime - updated;
        drawnFrames++;
    }

    public override string ToString()
    {
        var toUpdate = updating.TotalMilliseconds / frames;
        var toDraw = drawing.TotalMilliseconds / Math.Max(drawnFrames, 1);
        var times = FormattableString.Invariant($"{Milliseconds:0.00} ms a frame: {toUpdate:0.00} to update, {toDraw:0.00} to draw");
        return $"{times} {drawnFrames} of {frames}; {bytes / frames} bytes allocated, in {allocatingFrames} of them";
    }
}
