namespace Zoqa.Engine;

/// <summary>Where sounds are heard.</summary>
interface IAudioOutput : IDisposable
{
    void Play(Playback playback);
}
