/*
 * Draws one quest and passes taps on its buttons to the list. Awake wires the buttons and draws
 * the reward once; Refresh redraws what depends on progress and claiming, so it has to run again
 * when either changes.
 */
using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>A row in the list of quests, with the progress and the reward.</summary>
public sealed class QuestLoopItem(FestivalQuestUI list, IQuest quest) : BaseItem
{
    const float FullBar = 320;

    internal IQuest Quest => quest;

    public override void Refresh()
    {
        // A claimed quest counts as full whatever its progress, and surplus is cut off: 7 of 5
        // shows 5/5.
        var progress = quest.IsClaimed ? quest.Goal : Math.Min(quest.Progress, quest.Goal);
        Get<Text>("questTitleText").Value = quest.Text;
        Get<Text>("processText").Value = $"{progress}/{quest.Goal}";
        // The cast keeps the fraction: 2 of 5 gives a width of 128.
        Get<RectTransform>("fillRectTrans").SetSize(Axis.Horizontal, (float)progress / quest.Goal * FullBar);
        Get("gotoBtn").SetActive(!quest.IsClaimed && !quest.CanClaim);
        // Despite its name, this button does the claiming, so it shows only while a reward waits;
        // receivedNode marks a claimed quest.
        Get("claimedBtn").SetActive(quest.CanClaim);
        Get("redDotNode").SetActive(quest.CanClaim);
        Get("receivedNode").SetActive(quest.IsClaimed);
    }

    protected override void Awake()
    {
        Get<Button>("gotoBtn").AddClick(() => list.OpenPlaceOf(this));
        Get<Button>("claimedBtn").AddClick(() => list.Claim(this));
        ShowReward();
        Refresh();
    }

    void ShowReward()
    {
        var isGuest = ItemhControl.I.GetItemType(quest.Reward.itemId) == ItemhType.Role;
        Get("roleRewardNode").SetActive(isGuest);
        Get("propRewardNode").SetActive(!isGuest);
        if (isGuest)
            new GuestPicture(Get("uiRoleItem")).Show(ItemhControl.I.GetContentId(quest.Reward.itemId));
        else
            Get<Image>("iconImg").SetItemIcon(quest.Reward.itemId);
        Get<Text>("rewardText").Value = quest.Reward.ShortCount;
    }
}
