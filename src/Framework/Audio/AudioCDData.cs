using Zoqa.Engine;

namespace GameFrame;

/// <summary>Prevents a sound from being repeated too soon.</summary>
/// <param name="cdTime">Minimum number of seconds between two playbacks.</param>
public sealed class AudioCDData(float cdTime)
{
    double last = double.NegativeInfinity;

    public bool IsCanPlay() => Time.UnscaledNow - last >= cdTime;

    /// <summary>Call this whenever the sound is played.</summary>
    public void ResetCD() => last = Time.UnscaledNow;
}
