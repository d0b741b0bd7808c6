using System.Globalization;

namespace Zoqa.Profile;

/// <summary>
/// Controls the player's card, with the name, the portrait and favourites. Frames and titles are items in the player's stock,
/// like all other products.
/// </summary>
[ControlOrder(6)]
public sealed partial class PersonalInfoControl : ControlBase<PersonalInfoControl>
{
    public const int FavouriteDrinks = 3;

    const int MaxNameLength = 18;

    PersonalInfoDataManager manager = new();

    public static bool IsOpenPersonalize => new ZoqaProfileParam().ReadConfig().isOpen;

    public string PlayerNameId
    {
        get => Data.playerNameId;
        set => SetName(value);
    }

    /// <summary>The id of the player's current title; 0 for none.</summary>
    public int TitleNameId => Data.tileNameId.ToInt();

    /// <summary>The id of the guest on the portrait.</summary>
    public int AvatarId => Data.avatarId;

    public int AvatarFrameId => Data.avatarFrameId;

    /// <summary>The id of the player's favourite guest, whom the card shows.</summary>
    public int CharacterId => Data.characterId;

    /// <summary>Id of the place in the background of the card. It includes the mode.</summary>
    public int CityBgId => Data.cityBgId;

    /// <summary>Ids of the three favourite drinks, which include the mode; less than 1 for an empty place.</summary>
    public IReadOnlyList<int> PreferMilkTeaIds => Data.preferMilkTeaIds;

    /// <summary>Number of random names that the player can still buy today.</summary>
    public int RenamesLeft => Math.Max(0, Settings.randomNameLimt - PerDay.Count(Data.lastChangeNameTimeSpan, Data.changeNameTimes));

    static ItemhControl Items => ItemhControl.I;

    PersonalInfoData Data => manager.data;

    public override void OnInit()
    {
        manager = DataManagerPool.Saved(manager);
        MsgDispatcher.AddEventListener(GlobalEventType.OnEnterGame, OnEnterGame);
        ShopControl.I.Gates["card"] = new(static () => IsOpenPersonalize);
    }

    public override void OnDispose()
    {
        MsgDispatcher.RemoveEventListener(GlobalEventType.OnEnterGame, OnEnterGame);
        base.OnDispose();
    }

    public void SetAvatarId(int id) => Set(ref Data.avatarId, id, GlobalEventType.CharacterItemClick);

    public void SetCharacterId(int id) => Set(ref Data.characterId, id, GlobalEventType.CharacterItemClick);

    public void SetCityBgId(int id) => Set(ref Data.cityBgId, id, GlobalEventType.CityItemClick);

    public void SetAvatarFrameId(int id) => Set(ref Data.avatarFrameId, id, GlobalEventType.AvatarFrameLoopItemClick);

    /// <param name="id">0 for no title.</param>
    public void SetTitleNameId(int id) => Set(ref Data.tileNameId, id > 0 ? id.ToString() : "", GlobalEventType.TitleLoopItemClick);

    public void SetPreferMilkTeaIdList(int place, int id) =>
        Set(ref Data.preferMilkTeaIds[place], id, GlobalEventType.RefreshPersonalMilkTeaLoopItem);

    /// <summary>Sells the player a random name for coins. A tip says how many are left today, or why there is none.</summary>
    public void RandNewPlayerNameId()
    {
        if (RenamesLeft == 0)
            MainLevelPlayUICtrl.I.ShowTip("PersonalInfo_nameTip1");
        else if (PlayerNames.DrawOther(PlayerNameId) is { } name)
        {
            if (!Items.CostItem(ItemHConst.ItemId_Gold, Settings.randomNameCoin))
            {
                MainLevelPlayUICtrl.I.ShowTip("levelTipsUI_noCoin");
                return;
            }
            PerDay.Add(ref Data.lastChangeNameTimeSpan, ref Data.changeNameTimes);
            SetName(name);
            MainLevelPlayUICtrl.I.ShowTip("PersonalInfo_nameTip2", RenamesLeft);
        }
    }

    /// <summary>Gives new players a name and a portrait, and updates saved data of older versions.</summary>
    void OnEnterGame(object[] args)
    {
        AddMissing(Data.getAvatarFrameIdList.Select(FrameFromOldId));
        AddMissing(Data.getTileNameIdList.Select(TitleFromOldId));
        var freeFrames = Tables.dicGameItem.Values.Where(static row => row.activeParam == 1 && Items.GetItemType(row.id) == ItemhType.SkinHeadFrame);
        AddMissing(freeFrames.Select(static row => row.id));
        Data.getAvatarFrameIdList.Clear();
        Data.getTileNameIdList.Clear();

        if (Tables.ToTypeCityConfigByTypeID(Data.cityBgId) == null)
            Data.cityBgId = ConfigMgr.GetIDWithType(MilkType.MainGame, Tables.cityDic.GetValueOrDefault(1));
        if (!IsGuest(Data.avatarId))
            Data.avatarId = Tables.dicCharacterImg.Values.FirstOrDefault(static row => row.unlockLevel == 1)?.id ?? 0;
        if (!IsGuest(Data.characterId))
            Data.characterId = Data.avatarId;
        if (Data.playerNameId == "")
            Data.playerNameId = PlayerNames.ForNewPlayer();
        manager.Save();
    }

    /// <summary>The item of a frame, which can have a smaller number in saved data of older versions.</summary>
    static int FrameFromOldId(int id) => Items.GetItemType(id) != ItemhType.SkinHeadFrame && id <= 209_999 ? id + 200_000 : id;

    /// <summary>The item of a title, which can have a smaller or a larger number in saved data of older versions.</summary>
    static int TitleFromOldId(int id) => id switch
    {
        _ when Items.GetItemType(id) == ItemhType.SkinTitle => id,
        < 300_000 => id + 300_000,
        > 599_999 => id - 300_000,
        _ => id,
    };

    static bool IsGuest(int id) => Tables.dicCharacterImg.GetValueOrDefault(id) is { unlockLevel: not 0 };

    /// <summary>Gives the player those of the items that exist and that they do not have yet.</summary>
    static void AddMissing(IEnumerable<int> goods)
    {
        var missing = goods.Where(static id => Tables.dicGameItem.ContainsKey(id) && Items.GetItemCount(id) == 0)
            .Distinct().Select(static id => new RewardData(id, 1)).ToList();
        if (missing.Count > 0)
            Items.AddRewards(missing);
    }

    /// <summary>
    /// Saves a name without angle brackets, because the name also appears in texts with tags. Names without visible characters
    /// are ignored.
    /// </summary>
    void SetName(string name)
    {
        name = string.Concat(name.Where(static letter => !char.IsControl(letter) && letter is not ('<' or '>'))).Trim();
        if (name.Any(static letter => !char.IsWhiteSpace(letter) && char.GetUnicodeCategory(letter) != UnicodeCategory.Format))
            Set(ref Data.playerNameId, name.Length > MaxNameLength ? name[..MaxNameLength].TrimEnd() : name, GlobalEventType.UndatePlayerNameInfo);
    }

    void Set<T>(ref T field, T value, string message)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        manager.Save(ref field, value);
        MsgDispatcher.SendMessage(message);
    }
}
