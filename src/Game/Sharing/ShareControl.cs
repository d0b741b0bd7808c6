using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.UI;

namespace Zoqa.Sharing;

/// <summary>
/// Lets the player show others a picture of his shop: it is copied for any program to paste, and kept as a file. Some pop-ups
/// may give for that what they otherwise give for a video. He can also follow the game, and is thanked once.
/// </summary>
public sealed class ShareControl : ControlBase<ShareControl>
{
    /// <summary>Pixels a layout unit, so that it is sharp on larger screens than this one.</summary>
    const float Sharpness = 1.5f;

    ShareManager manager = new();

    /// <summary>Null where there is no page to follow.</summary>
    ZoqaGoToWeiboData? invitation;

    /// <summary>The player follows the game.</summary>
    public bool IsFollowing => Data.getWeiboReward;

    public bool IsOpen => Switches.isOpen;

    /// <summary>Who reaches a city may write home at once.</summary>
    public bool IsCityShared => Switches.UnlockNewCity_open;

    static SettingConfig Settings => ConfigMgr.Instance.settingConfig;

    static ZoqaShareControlData Switches => new ZoqaShareControl().ReadConfig();

    ShareData Data => manager.data;

    int FoodSharesToday => PerDay.Count(Data.lastLoginDayTime, Data.foodShareCount);

    public override void OnInit()
    {
        manager = DataManagerPool.Saved(manager);
        MsgDispatcher.AddEventListener(GlobalEventType.OnEnterGame, OnEnterGame);
        StartUICtrl.I.AddFuncEntry(new(DynamicBtn.WeiboItem, static () => StartUICtrl.I.Open<JumpWeiBoUI>())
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

    /// <summary>Whether a pop-up that comes now offers to share. Most do so only after they have come a few times in vain.</summary>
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

        bool IsTurn(int wait, int place)
        {
            if (!switches.Other_open)
                return false;
            var times = Data.shareDic.GetValueOrDefault(popUp);
            if (times >= DynamicDiffControl.I.GetShareConfigs(LevelModelChangeCtrl.I.Current, wait, place))
                return true;
            Data.shareDic[popUp] = times + 1;
            manager.Save();
            return false;
        }
    }

    /// <summary>The player has got what it offers, so that it begins to count anew.</summary>
    public void ResetShowShare(string popUp)
    {
        if (Data.shareDic.Remove(popUp))
            manager.Save();
    }

    /// <summary>Shares a postcard from the shop. <see cref="GlobalEventType.ShareComplete"/> tells the name, and how it went.</summary>
    /// <param name="name">Who asks.</param>
    /// <param name="part">What is to be seen in place of the postcard.</param>
    public void Share(string name, RectTransform? part = null) =>
        GameFrameEntry.GetModule<UIModule>().Show<ShareUI>(part == null ? [name] : [name, Photograph(part)]);

    internal static Texture Photograph(RectTransform part) => Snapshot.Take(part, Sharpness);

    /// <returns>The file that holds the picture; empty when it could not be shared.</returns>
    internal string Send(string name, Texture picture)
    {
        var file = SDKToolManager.SharePicture(picture.ToPng());
        if (file != "")
            Count(name);
        return file;
    }

    /// <summary>Who has been here for some days may want to follow the game.</summary>
    public bool GetWeiboEntryShow() => invitation != null
        && (IsFollowing ? invitation.WeiboEntry_open : invitation.gotoWeibo_open && SignInActivityControl.I.SignInDayNum >= invitation.weibo_loginDayLimit);

    /// <summary>The player knows about it.</summary>
    public void HideWeiboRedPoint() => manager.Save(ref Data.gotoWeiboRedPoint, false);

    /// <summary>Opens the game's page, and says thank you the first time.</summary>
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

    void Count(string name)
    {
        Data.foodShareCount = FoodSharesToday + (name == nameof(foodRemindUI) ? 1 : 0);
        PerDay.Add(ref Data.lastLoginDayTime, ref Data.curShareCount);
        Data.shareDic.Remove(name);
        manager.Save();
    }
}
