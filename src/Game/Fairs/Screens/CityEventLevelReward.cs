using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>The gift of a stop on the map. Who taps one that he has not got yet is told how.</summary>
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

    /// <param name="isAsked">Else the tip goes.</param>
    public void Explain(bool isAsked)
    {
        leaving.Kill();
        if (isAsked)
        {
            if (clips.Playing == EndClip)
                tip.SetActive(false);
            tip.SetActive(true);
            leaving = Tween.Call((float)ConfigMgr.Instance.settingConfig.CityTipExitTime, () => Explain(false)).OwnedBy(this);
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
        (tip, clips) = (Get("tipAnimation"), Get<Animation>("tipAnimation"));
        clips.Ended += clip => tip.SetActive(clip != EndClip);
        Get("imglockClick").AddClick(() => onAsked(this));
        Get("redDotNode").SetActive(false);
        var isFriend = ItemhControl.I.GetItemType(gift.itemId) == ItemhType.Role;
        Get("propRewardNode").SetActive(!isFriend);
        Get("roleRewardNode").SetActive(isFriend);
        if (isFriend)
            new RolePlace(Get("roleNode"), isAlive: true).Show(ItemhControl.I.GetContentId(gift.itemId));
        else
            Get<Text>("rewardCountText").Value = gift.ShortCount;
    }
}
