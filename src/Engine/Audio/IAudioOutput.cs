namespace Zoqa.Engine;

/// <summary>Plays sounds on a device or records them.</summary>
interface IAudioOutput : IDisposable
{
    void Play(Playback playback);
}
