using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.UI;

namespace Zoqa.Sharing;

/// <summary>
/// Shares pictures of the player's shop: copies them to the clipboard and saves them as a file. Some pop-ups accept a shared
/// picture instead of a short break. Players who follow the game get a present once.
/// </summary>
public sealed class ShareControl : ControlBase<ShareControl>
{
    /// <summary>Pixels of the picture per layout unit, so that it is sharp on larger screens, too.</summary>
    const float PixelsPerUnit = 1.5f;

    ShareManager manager = new();

    /// <summary>The parameters of the invitation to follow the game; null if there is no page to follow.</summary>
    ZoqaGoToWeiboData? invitation;

    /// <summary>Whether the player follows the game.</summary>
    public bool IsFollowing => Data.getWeiboReward;

    public bool IsOpen => Switches.isOpen;

    /// <summary>Whether the player can share a picture when reaching a new city.</summary>
    public bool IsCityShared => Switches.UnlockNewCity_open;

    static ZoqaShareControlData Switches => new ZoqaShareControl().ReadConfig();

    ShareData Data => manager.data;

    int FoodSharesToday => PerDay.Count(Data.lastLoginDayTime, Data.foodShareCount);

    public override void OnInit()
    {
        manager = DataManagerPool.Saved(manager);
        MsgDispatcher.AddEventListener(GlobalEventType.OnEnterGame, OnEnterGame);
        Home.AddFuncEntry(new(DynamicBtn.WeiboItem, static () => Home.Open<JumpWeiBoUI>())
        {
            IsOpen = GetWeiboEntryShow,
            HasNews = () => Data.gotoWeiboRedPoint,
        });
    }

    public override void OnDispose()
    {
        MsgDispatcher.RemoveEventListener(GlobalEventType.OnEnterGame, OnEnterGame);
        base.OnDispose();
    }

    /// <summary>
    /// Whether a pop-up offers to share a picture this time. Most do so only after the player has closed them a few times, so
    /// call this once each time the pop-up opens.
    /// </summary>
    public bool GetShowShare(string popUp)
    {
        var switches = Switches;
        return popUp switch
        {
            nameof(CoinLackUI) => switches.LackCoin_open,
            nameof(foodRemindUI) => switches.AddCard_open && FoodSharesToday < Settings.ShareAddFoodLimit,
            nameof(MulCollectionUI) => IsTurn(Settings.MulCollectionUIShare, 0),
            nameof(LoginRewardUI) => IsTurn(Settings.LoginRewardUIShare, 1),
            nameof(NewFailRemindUI) => IsTurn(Settings.FailRemindUIShare, 2),
            _ => false,
        };

        // Whether the pop-up has opened often enough. A difficulty rule can change the number.
        bool IsTurn(int timesWithout, int indexInRule)
        {
            if (!switches.Other_open)
                return false;
            var times = Data.shareDic.GetValueOrDefault(popUp);
            if (times >= DynamicDiffControl.I.GetShareConfigs(LevelModelChangeCtrl.I.Current, timesWithout, indexInRule))
                return true;
            Data.shareDic[popUp] = times + 1;
            manager.Save();
            return false;
        }
    }

    /// <summary>Resets how often a pop-up has opened, because the player has accepted its offer.</summary>
    public void ResetShowShare(string popUp)
    {
        if (Data.shareDic.Remove(popUp))
            manager.Save();
    }

    /// <summary>
    /// Shares a postcard of the shop. <see cref="GlobalEventType.ShareComplete"/> then reports the name and whether it has
    /// worked.
    /// </summary>
    /// <param name="name">Name of the screen that shares it.</param>
    /// <param name="part">The part of the screen to share instead of the postcard.</param>
    public void Share(string name, RectTransform? part = null) =>
        Screens.Show<ShareUI>(part == null ? [name] : [name, TakeScreenshot(part)]);

    internal static Texture TakeScreenshot(RectTransform part) => Snapshot.Take(part, PixelsPerUnit);

    /// <returns>Path of the saved picture; empty if it could not be shared.</returns>
    internal string SharePicture(string name, Texture picture)
    {
        var file = SDKToolManager.SharePicture(picture.ToPng());
        if (file != "")
            CountShare(name);
        return file;
    }

    /// <summary>Whether the start screen shows the button for following the game. New players see it after some days.</summary>
    public bool GetWeiboEntryShow()
    {
        if (invitation == null)
            return false;
        if (IsFollowing)
            return invitation.WeiboEntry_open;
        return invitation.gotoWeibo_open && SignInActivityControl.I.SignInDayNum >= invitation.weibo_loginDayLimit;
    }

    /// <summary>Removes the red dot from the invitation to follow the game.</summary>
    public void HideWeiboRedPoint() => manager.Save(ref Data.gotoWeiboRedPoint, false);

    /// <summary>Opens the game's page, and gives the player a present the first time.</summary>
    public void Follow()
    {
        if (!SDKToolManager.Follow())
        {
            ILevelScreen.Current.ShowTip("weibo_warning2");
            return;
        }
        if (IsFollowing)
            return;
        manager.Save(ref Data.getWeiboReward, true);
        ItemhControl.I.AddItem(Settings.JumpWeiboItemID, 1, display: true);
    }

    void OnEnterGame(object[] args) => invitation = SDKExtension.IsOpen(SDKOpenFunction.ShowFollow) ? new ZoqaGoToWeibo().ReadConfig() : null;

    void CountShare(string name)
    {
        Data.foodShareCount = FoodSharesToday + (name == nameof(foodRemindUI) ? 1 : 0);
        PerDay.Add(ref Data.lastLoginDayTime, ref Data.curShareCount);
        Data.shareDic.Remove(name);
        manager.Save();
    }
}
