namespace Zoqa.Ads;

/// <summary>Where no device shows videos, the game takes a short break of its own.</summary>
public sealed class GameServices : OfflineServices
{
    public bool isVideoReadyStatic() => true;

    public void showVideoStatic(int videoFlag) => GameFrameEntry.GetModule<UIModule>().Show<VideoBreakUI>(videoFlag);
}
