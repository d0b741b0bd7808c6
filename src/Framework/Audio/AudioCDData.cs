using Zoqa.Engine;

namespace GameFrame;

/// <summary>Keeps a sound from following itself too closely.</summary>
/// <param name="cdTime">Seconds between two of them.</param>
public sealed class AudioCDData(float cdTime)
{
    double last = double.NegativeInfinity;

    public bool IsCanPlay() => Time.UnscaledNow - last >= cdTime;

    /// <summary>It is played now.</summary>
    public void ResetCD() => last = Time.UnscaledNow;
}
