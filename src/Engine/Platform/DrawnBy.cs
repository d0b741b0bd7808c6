namespace Zoqa.Engine;

/// <summary>Who draws a window's pictures.</summary>
public enum DrawnBy
{
    /// <summary>The graphics processor where there is one, else the processor.</summary>
    Fastest,

    /// <summary>The graphics driver, even if it only emulates a graphics processor: to try that way on a machine without one.</summary>
    Driver,

    /// <summary>The processor, whatever else there is.</summary>
    Processor,
}
