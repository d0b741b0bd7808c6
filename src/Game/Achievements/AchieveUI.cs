/*
 * Shows the badges in a list and the chest with its points and target. Awake wires the buttons,
 * fills the provider before the list starts to use it, and subscribes to the events that keep both
 * up to date. Progress and claimed badge rewards refresh only the list; the chest is redrawn by
 * ShowChest, which also runs as the callback of the flying points.
 */
using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>The screen with all badges, and the chest that their points open.</summary>
public sealed class AchieveUI : BaseUI
{
    const float BeatSize = 1.1f, BeatTime = 0.1f, CalmTime = 0.3f;

    readonly DynamicListProvider<AchieveTask> provider = new();
    FlyCoinAnima points = null!;

    public AchieveUI()
    {
        OpenAnim = EUIAnim.ScaleIn;
        CloseAnim = EUIAnim.ScaleOut;
    }

    static AchieveControl Control => AchieveControl.I;

    protected override void Awake()
    {
        CloseBy("BackBtn");
        Get<Button>("btn_reward").AddClick(Control.ClaimAchieveReward);
        Get<Button>("btn_all").AddClick(() => Claim(Get("btn_all").Transform.Position, Control.ClaimAll));
        points = new(Get("objPoint"), Get("imgPointIcon").Transform, null, ShowChest);
        SortBadges();
        Get<DynamicList>("dynamicList").InitRendererList<AchieveItem>(provider);
        ShowChest();
        Listen(GlobalEventType.Achieve_OnAchieveTaskProgressChange, RefreshList);
        Listen(GlobalEventType.Achieve_OnAchieveClaimTaskReward, RefreshList);
        Listen(GlobalEventType.Achieve_OnClaimAchieveReward, _ =>
        {
            ShowChest();
            SortBadges();
        });
    }

    /// <summary>
    /// The null check covers a close before Awake has created the animation.
    /// </summary>
    protected override void CloseBefore() => points?.KillAnimaSqe();

    /// <summary>Claims the reward of a badge. The points fly to the chest, which shows them when they arrive.</summary>
    internal void Claim(AchieveTask task, Vector3 from) => Claim(from, () => Control.ClaimTaskReward(task));

    /// <summary>
    /// The flight starts before the claim changes any data, for a single badge as well as for all
    /// of them.
    /// </summary>
    void Claim(Vector3 from, Action claim)
    {
        points.UpdateStartState(from, -1);
        points.StartFlyCoin();
        claim();
    }

    void RefreshList(object[] args)
    {
        // The provider needs the new order before the rows are drawn again from it.
        SortBadges();
        provider.RefreshSoft();
    }

    /// <summary>Sorts the badges again. The button that claims everything is only visible if there are several rewards.</summary>
    void SortBadges()
    {
        provider.datas = [.. Control.Tasks];
        // One claimable reward leaves the button hidden; two show it.
        Get("btn_all").SetActive(Control.ClaimableRewards > 1);
    }

    void ShowChest()
    {
        var sum = Control.Points;
        var target = Control.Stage.TargetPoint;
        var rays = Get("objRewardEff");
        var chest = Get<Button>("btn_reward");
        Get<Text>("RewardProgressText").Value = $"{sum}/{target}";
        Get<Slider>("RewardProgress").Value = (float)sum / target;
        chest.Interactable = Control.CanClaimAchieveReward;
        Get("done").SetActive(Control.IsChestEmpty);
        // The rays double as the memory of the last state, so repeated calls without a change stop
        // here and do not replay the beat.
        if (rays.ActiveSelf == Control.CanClaimAchieveReward)
            return;
        rays.SetActive(Control.CanClaimAchieveReward);
        // Only the change to claimable plays the beat: the chest grows to 1.1 and settles back to
        // 1 more slowly.
        if (rays.ActiveSelf)
            Tween.Sequence()
                .Append(chest.Transform.ScaleTo(BeatSize, BeatTime))
                .Append(chest.Transform.ScaleTo(1, CalmTime))
                .Unscaled().OwnedBy(this);
    }
}
