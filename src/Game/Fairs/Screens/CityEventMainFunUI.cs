using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>What lies around the player's shop at a fair: also his stickers, and the way to the quests.</summary>
public sealed class CityEventMainFunUI : NewMainLevelPlayUI
{
    readonly UIRoleItem friend = new() { state = UIRoleItemState.Happy };

    static FairLevel Shop => CityEventControl.I.Current.Level;

    protected override CityLookConfig? Place => ConfigMgr.Instance.dicCityLook.GetValueOrDefault(CityLookConfig.Fairs + CityEventControl.I.Current.Id) ?? base.Place;

    protected override (string Text, int Grade)? Aim => Shop.IsComplete ? null : Shop.Aim;

    /// <summary>Says how far this stop is.</summary>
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
        Get<Button>("CityEventTaskBtn").AddClick(static () => GameFrameEntry.GetModule<UIModule>().Show<CityEventQuestUI>());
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

    /// <summary>Those of a stop that was passed come on the map.</summary>
    void ShowStickers() => Get<Text>("strickerText").Value = (ItemhControl.I.GetItemCount(ItemHConst.Item_Tiezhi) - CityEventControl.I.Current.UnseenStickers).ToString();
}
