/*
 * Draws one badge as a row of a dynamic list. OnCreate keeps the list's provider, and OnRenderer
 * reads the badge at the given index from it, fills in the texts and the progress, and picks one
 * of three styles for Show to apply. ShowReward then draws the reward of the current level. These
 * steps share the field task, which OnRenderer must set before Show reads it. A click on the
 * reward button hands that badge to AchieveUI, which does the claiming.
 */
using Zoqa.Engine;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>A row in the list of badges, with the task, the progress and the reward.</summary>
public sealed class AchieveItem : DynamicBaseItem
{
    const string Atlas = "AchieveUI";

    static readonly Style inProgress = new("orange", "hui_ding", "#E8CDB6", "#B57741", "#B57741", "#A97959"),
        claimable = new("green", "green", "#E5E590", "#6C8040", "#849850", "#849850"),
        complete = new("hui", "hui", "#AA9474", "#A97757", "#AF937A", "#AF937A");

    DynamicListProvider<AchieveTask> provider = null!;
    AchieveTask task = null!;

    public override void OnCreate(IDynamicListProvider provider) => this.provider = (DynamicListProvider<AchieveTask>)provider;

    public override void OnRenderer(int index)
    {
        task = provider.GetData(index);
        var level = task.Level;
        var isCoins = task.Kind == AchieveTaskEnum.CumulativeGold;
        var progress = Count(task.Progress);
        var target = Count(level.TaskTarget);
        // The remainder serves as the level number behind the name, so a TaskID of 100003 shows 3.
        Get<Text>("achieveNameTex").Value = $"{task.Config.TaskTypeName.Value} {level.TaskID % 1000}";
        Get<Text>("achieveDescTex").Value = string.Format(task.Config.TaskDescri.Value, target);
        Get<Text>("achievePointTex").Value = level.AchievePoint.ToString();
        Get<Image>("achieveIcon").SetSpriteNew(task.Config.TaskIconName, Atlas);
        Get<Text>("RewardProgressText").Value = $"{progress}/{target}";
        // The cast comes before the division to keep the fraction: 30 of 40 gives 0.75, not 0.
        Get<Slider>("RewardProgress").Value = (float)task.Progress / level.TaskTarget;
        Get("btn_reward").SetActive(task.CanClaimReward);
        // The same reward object moves between two parents, and drops its world position to take
        // its place relative to the new one.
        Get<RectTransform>("objReward").SetParent(Get(task.CanClaimReward ? "present" : "rewardPlace").Transform, keepWorldPlace: false);
        Get("ReddotParent").SetActive(task.CanClaimReward);
        Show(task.IsAllComplete ? complete : task.CanClaimReward ? claimable : inProgress);
        // Only the first reward of the level is drawn, so the table must give each level at least
        // one.
        if (AchieveControl.RewardOf(level.taskRewards[0]) is { } reward)
            ShowReward(reward);

        // Only the badge for collected gold gets shortened numbers; the others show every digit.
        string Count(long number) => isCoins ? number.ToBigNumExtension() : number.ToString();
    }

    /// <summary>
    /// The handler reads the field when clicked, so it claims the badge rendered last, even if the
    /// row showed another one before. Without an open AchieveUI the click does nothing.
    /// </summary>
    protected override void Awake() => Get<Button>("btn_reward").AddClick(() =>
        Screens.GetUI<AchieveUI>()?.Claim(task, Get("imgPointIcon").Transform.Position));

    void Show(Style style)
    {
        Get<Image>("bg").SetSpriteNew("cj_img_mission_" + style.Ground, Atlas);
        Get<Image>("imgLine").SetSpriteNew("cj_img_xx_" + style.Ground, Atlas);
        Get<Image>("RewardProgressBg").SetSpriteNew("cj_img_jdt_di_" + style.Bar, Atlas);
        // Badges in progress and claimable ones share a fill sprite, which comes from a different
        // atlas than the rest of the row.
        if (task.IsAllComplete)
            Get<Image>("RewardProgressFill").SetSpriteNew("cj_img_jdt_di_green_hui", Atlas);
        else
            Get<Image>("RewardProgressFill").SetSpriteNew("rw_img_jdt", "CityEventQuestUI");
        Get<Text>("achieveNameTex").Color = style.Name;
        Get<Text>("achievePointTex").Color = style.Points;
        Get<Text>("achieveDescTex").Color = Get<Text>("RewardProgressText").Color = style.Text;
        var alpha = task.IsAllComplete ? 0.5f : 1;
        Get<Image>("rewardBg").Color = style.Window.WithAlpha(alpha);
        Get<CanvasGroup>("objReward").Alpha = alpha;
        // The mark is hidden by full transparency, not by deactivating it.
        Get<Image>("imgGetFlg").Color = Color.White.WithAlpha(task.IsAllComplete ? 1 : 0);
    }

    /// <summary>Shows the reward: a title by its name, anything else by its icon.</summary>
    void ShowReward(RewardData reward)
    {
        var type = ItemhControl.I.GetItemType(reward.itemId);
        var isTitle = type == ItemhType.SkinTitle;
        foreach (var name in (string[])["imgTitleBg", "rewardTitleTex"])
            Get(name).SetActive(isTitle);
        // These are switched opposite to the title widgets, so a row that showed a title before
        // can show an icon again.
        foreach (var name in (string[])["rewardBg", "rewardIcon", "rewardNumTex"])
            Get(name).SetActive(!isTitle);
        Get<Text>("rewardTitleTex").Value = ItemhControl.I.GetItemLangName(reward.itemId);
        if (isTitle)
            return;
        Get<Image>("rewardIcon").SetItemIcon(reward.itemId);
        // This item shows its exact count, while others use the short form.
        var count = reward.itemId == ItemHConst.Item_Tiezhi ? $"{reward.itemCount}" : reward.ShortCount;
        // A head frame shows no number at all.
        Get<Text>("rewardNumTex").Value = type == ItemhType.SkinHeadFrame ? "" : count;
    }

    /// <summary>The colours of a badge that is in progress, claimable or complete.</summary>
    /// <param name="Ground">Name of the background colour, as in the names of the sprites.</param>
    /// <param name="Bar">Name of the colour of the progress bar, as in the names of the sprites.</param>
    /// <param name="Window">Colour behind the reward.</param>
    sealed record Style(string Ground, string Bar, Color Window, Color Name, Color Points, Color Text)
    {
        public Style(string ground, string bar, string window, string name, string points, string text)
            : this(ground, bar, Color.Parse(window), Color.Parse(name), Color.Parse(points), Color.Parse(text))
        {
        }
    }
}
