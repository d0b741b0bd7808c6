/*
 * Binds one gift slot to its view: Awake fills in what stays the same, and Refresh picks the state
 * from SignInActivityControl. After a claim, the control sends RefreshOnlineRewardUI, through
 * which OnlineRewardUI refreshes this cell.
 */
using Zoqa.Engine.UI;

namespace Zoqa.Daily;

/// <summary>A gift for playing for some time: not available yet, ready to take, or taken.</summary>
public sealed class OnlineRewardItem(int slot) : BaseItem
{
    static SignInActivityControl Control => SignInActivityControl.I;

    public override void Refresh()
    {
        var canClaim = Control.CanClaimOnline(slot);
        var isClaimed = Control.IsRewardClaimed(slot);
        Get("btn_get").SetActive(canClaim);
        Get("txt_got").SetActive(isClaimed);
        // If a gift needs 10 minutes, 9 show btn_limit and 10 show btn_get; once claimed, only
        // txt_got remains.
        Get("btn_limit").SetActive(!canClaim && !isClaimed);
    }

    protected override void Awake()
    {
        var reward = SignInActivityControl.OnlineReward(slot);
        Get<Image>("img_icon").SetItemIcon(reward.itemId);
        Get<Text>("txt_num").Value = reward.ShortCount;
        Get<Text>("txt_time").SetLang("OnlineRewardUI_time", SignInActivityControl.MinutesFor(slot));
        Get<Button>("btn_get").AddClick(() =>
        {
            if (Control.ClaimOnlineReward(slot) is { } claimed)
                ItemhControl.I.DisplayGetItem([claimed]);
        });
    }
}
