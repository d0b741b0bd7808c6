namespace Zoqa.Engine;

/// <summary>What draws the frames of a window.</summary>
public enum RenderBackend
{
    /// <summary>The GPU if there is one, otherwise the CPU.</summary>
    Fastest,

    /// <summary>The graphics driver, even if it only emulates a GPU. For testing on a computer without one.</summary>
    Driver,

    /// <summary>The CPU, even if there is a GPU.</summary>
    Cpu,
}
