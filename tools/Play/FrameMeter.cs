using Zoqa.Engine;

namespace Zoqa.Play;

/// <summary>Lives frames as a window does, drawing when something has changed, and knows what they cost the processor and what they allocate.</summary>
public sealed class FrameMeter(Offscreen host)
{
    TimeSpan living, drawing;
    int frames, pictures, wasteful;
    long bytes;

    /// <summary>What all cores together need for a frame.</summary>
    public double Milliseconds => (living + drawing).TotalMilliseconds / frames;

    internal void Frame()
    {
        var (start, allocated) = (Environment.CpuUsage.TotalTime, GC.GetAllocatedBytesForCurrentThread());
        host.Frame();
        allocated = GC.GetAllocatedBytesForCurrentThread() - allocated;
        bytes += allocated;
        wasteful += allocated > 0 ? 1 : 0;
        var lived = Environment.CpuUsage.TotalTime;
        living += lived - start;
        frames++;
        if (!World.Current.NeedsDrawing)
            return;
        host.Draw();
        drawing += Environment.CpuUsage.TotalTime - lived;
        pictures++;
    }

    public override string ToString() =>
        FormattableString.Invariant($"{Milliseconds:0.00} ms a frame: {living.TotalMilliseconds / frames:0.00} to live, {drawing.TotalMilliseconds / Math.Max(pictures, 1):0.00} to draw {pictures} of {frames}; {bytes / frames} bytes allocated, in {wasteful} of them");
}
