using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>The gift of a stop on the map. If the player taps it before passing the stop, a tip tells how to get it.</summary>
public sealed class CityEventLevelReward(RewardData gift, Action<CityEventLevelReward> onAsked) : BaseItem
{
    const string EndClip = "zoqa_eff_TexBg_end";

    GameObject tip = null!;
    Animation clips = null!;
    Tween leaving;

    public void Show(bool isTaken)
    {
        Get("receiveNode").SetActive(isTaken);
        Get("lockNode").SetActive(!isTaken);
    }

    /// <summary>Shows or hides the tip. After some seconds it disappears by itself.</summary>
    public void Explain(bool isShown)
    {
        leaving.Kill();
        if (isShown)
        {
            if (clips.Playing == EndClip)
                tip.SetActive(false);
            tip.SetActive(true);
            leaving = Tween.Call((float)Settings.CityTipExitTime, () => Explain(false)).OwnedBy(this);
        }
        else if (tip.ActiveSelf && clips.Playing != EndClip)
            clips.Play(EndClip);
    }

    public override void Dispose()
    {
        Tween.KillAll(this);
        base.Dispose();
    }

    protected override void Awake()
    {
        tip = Get("tipAnimation");
        clips = Get<Animation>("tipAnimation");
        clips.Ended += clip => tip.SetActive(clip != EndClip);
        Get("imglockClick").AddClick(() => onAsked(this));
        Get("redDotNode").SetActive(false);
        var isFriend = ItemhControl.I.GetItemType(gift.itemId) == ItemhType.Role;
        Get("propRewardNode").SetActive(!isFriend);
        Get("roleRewardNode").SetActive(isFriend);
        if (isFriend)
            new GuestPicture(Get("roleNode"), isAnimated: true).Show(ItemhControl.I.GetContentId(gift.itemId));
        else
            Get<Text>("rewardCountText").Value = gift.ShortCount;
    }
}
