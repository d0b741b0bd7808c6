using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>
/// The display of the player's shop at a fair. It also has the number of stickers, and a button for the quests.
/// </summary>
public sealed class CityEventMainFunUI : NewMainLevelPlayUI
{
    readonly UIRoleItem friend = new() { state = UIRoleItemState.Happy };

    static FairLevel Shop => CityEventControl.I.Current.Level;

    protected override CityLookConfig? Place =>
        Tables.dicCityLook.GetValueOrDefault(CityLookConfig.Fairs + CityEventControl.I.Current.Id) ?? base.Place;

    protected override (string Text, int Grade)? Aim => Shop.IsComplete ? null : Shop.Aim;

    // Shows the name of the stop, and the grade that passes it.
    public override void ShowCity()
    {
        Get<Text>("cityName").SetLang(Shop.Stop.nameKey);
        Get<Text>("greeting").SetLang(Shop.IsComplete ? "mainPlayUI_visit" : Shop.Aim.Text, Shop.Aim.Grade);
        Get<Animation>("cityTip").Play();
    }

    protected override void Awake()
    {
        base.Awake();
        friend.InstantiateNoNewItem(Get("UIRoleItemReward"));
        Get<Button>("CityEventTaskBtn").AddClick(static () => Screens.Show<CityEventQuestUI>());
    }

    public override void Refresh()
    {
        base.Refresh();
        ShowStickers();
    }

    protected override void OnItemChange(object[] args) => ShowStickers();

    protected override void ExplainGrade() => ILevelScreen.Current.ShowTip(Shop.Aim.Text, Shop.Aim.Grade);

    protected override void RefreshGradeDisplay(object[] args)
    {
        base.RefreshGradeDisplay(args);
        var isFriend = Shop.Bar.RewardAtlas == "Character";
        Get("UIRoleItemReward").SetActive(isFriend);
        Get<Image>("rewardImg").Color = Color.White.WithAlpha(isFriend ? 0 : 1);
        if (!isFriend)
            return;
        friend.RoleID = CityEventControl.I.Current.Friend;
        friend.RefreshRoleID();
    }

    /// <summary>
    /// Shows the number of stickers without the gift for a stop, because the player sees the gift on the map first.
    /// </summary>
    void ShowStickers()
    {
        var seen = ItemhControl.I.GetItemCount(ItemHConst.Item_Tiezhi) - CityEventControl.I.Current.UnseenStickers;
        Get<Text>("strickerText").Value = seen.ToString();
    }
}
