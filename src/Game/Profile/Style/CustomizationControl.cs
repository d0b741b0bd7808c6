using Zoqa.Engine.Assets;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.Motion;

namespace Zoqa.Profile;

/// <summary>The pictures of a shop front.</summary>
public enum TopicPart { Awning = 1, Counter, Shelf }

/// <summary>
/// How the player's shop looks and sounds: its front, its trays, its music and the map's. Whoever shows one of them asks here,
/// and hears a message when the player has chosen another one.
/// </summary>
public sealed partial class CustomizationControl : ControlBase<CustomizationControl>
{
    static readonly PersonalizeConfig nothing = new();

    CustomizationManager manager = new();

    public static bool IsOpenModel => new ZoqaCustomizationControl().ReadConfig().isOpen;

    /// <summary>The front of the shop: that of the place, or else the one that the player has chosen.</summary>
    public PersonalizeConfig Topic => Current(CustomizationType.Topic, Place.Front);

    /// <inheritdoc cref="Topic"/>
    public PersonalizeConfig Trays => Current(CustomizationType.Box, Place.Trays);

    public PersonalizeConfig MapMusic => Current(CustomizationType.MapBgMusic);

    /// <summary>The player has chosen one for the shop, in place of its own.</summary>
    public bool HasGameTune => Current(CustomizationType.GameBgMusic).isDefault == 0;

    public int MaxVipNum => Tables.settingConfig.MaxVipNum;

    public IReadOnlyList<int> VIPCharacters => IsOpenModel ? [.. Data.vipCharacterID.Where(Tables.dicCharacterImg.ContainsKey)] : [];

    /// <summary>The page of the screen that the player saw last: his guests, or the looks.</summary>
    public bool IsOnGuests { get; set; }

    /// <summary>The look or tune that the player has got last, until he has looked for it.</summary>
    public int Newest { get; set; }

    static ConfigMgr Tables => ConfigMgr.Instance;

    static ItemhControl Items => ItemhControl.I;

    static LevelKind Place => LevelModelChangeCtrl.I.Current.Kind;

    CustomizationData Data => manager.data;

    public override void OnInit()
    {
        manager = DataManagerPool.Saved(manager);
        StartUICtrl.I.AddFuncEntry(new(DynamicBtn.PersonalizeSetItem, static () => StartUICtrl.I.Open<PersonalizeSettingUI>()) { IsOpen = static () => IsOpenModel });
        ShopControl.I.Gates["style"] = new(static () => IsOpenModel);
        LevelControl.I.FavouriteCharacters = () => VIPCharacters;
        BoxControl.I.TrayLook = GetSprite;
    }

    /// <summary>What there is of a kind, in order. What belongs to an event that the game does not have is left out, except what the player has.</summary>
    public List<PersonalizeConfig> GetAll(CustomizationType type) =>
        [.. Tables.dicPersonalize.Values.Where(row => row.personalizeType == (int)type && (IsUnlocked(row) || IsOffered(row))).OrderBy(static row => row.rankIndex)];

    public bool IsUnlocked(PersonalizeConfig look) => Data.unlockTopicIDs.Contains(look.id) || (UnlockType)look.unlockType switch
    {
        UnlockType.DefaultUnlock => true,
        >= UnlockType.UnlockCityEvent => Items.GetPersonalizsIsBuy(look.id),
        _ => false,
    };

    public bool IsSelect(PersonalizeConfig look) => Current((CustomizationType)look.personalizeType) == look;

    /// <summary>Changes the shop at once.</summary>
    public void Select(PersonalizeConfig look)
    {
        if (!IsUnlocked(look) || IsSelect(look))
            return;
        var type = (CustomizationType)look.personalizeType;
        manager.Save(ref IdOf(type), look.id);
        MsgDispatcher.SendMessage(MessageOf(type));
    }

    /// <summary>Breaks that the player took for something that he does not have yet.</summary>
    public int GetHaveComVideoNum(int id) => Data.videoUnlockPro.Find(IsFor(id))?.Split('_').At(1).ToInt() ?? 0;

    /// <summary>One more break. The last one brings the thing.</summary>
    public void RecordVideoShow(PersonalizeConfig look)
    {
        if (IsUnlocked(look))
            return;
        var count = GetHaveComVideoNum(look.id) + 1;
        Data.videoUnlockPro.RemoveAll(IsFor(look.id));
        if (count < look.unlockParam)
            Data.videoUnlockPro.Add($"{look.id}_{count}");
        else
            Data.unlockTopicIDs.Add(look.id);
        manager.Save();
    }

    public int GetHaveUnlockTopicNum() => CountUnlocked(CustomizationType.Topic, CustomizationType.Box);

    public int GetHaveUnlockMusicNum() => CountUnlocked(CustomizationType.GameBgMusic, CustomizationType.MapBgMusic);

    /// <summary>Plays the player's tune for the shop, or the place's own while he has not chosen any.</summary>
    public void PlayGameBGM(params int[] ownTunes) => Play(Current(CustomizationType.GameBgMusic), ownTunes);

    /// <summary>The same for the map, and for what is looked at there.</summary>
    public void PlayMapBGM(params int[] ownTunes) => Play(MapMusic, ownTunes);

    /// <summary>Null for the first shop front: each city has its own colours for it.</summary>
    public Sprite? GetSprite(TopicPart part) => Load("ding", Topic, (int)part);

    /// <summary>What drifts by behind the customers; null for most fronts.</summary>
    public ParticleEffect? Drift => Topic.drift == "" ? null : BundleStore.Content.Load<ParticleEffect>(AssetPath.Particles(Topic.drift));

    /// <summary>Null for the first trays, which lie in the templates.</summary>
    public Sprite? GetSprite(TrayPart part) => Load("di", Trays, (int)part);

    public bool IsVipCharacter(int id) => Data.vipCharacterID.Contains(id);

    /// <summary>Answers false, with a tip, when there are as many favourites as there may be.</summary>
    public bool AddVIPCharacter(int id)
    {
        if (VIPCharacters.Count >= MaxVipNum)
        {
            MainLevelPlayUICtrl.I.ShowTip("personal_role_hint", MaxVipNum);
            return false;
        }
        if (IsVipCharacter(id) || !Tables.dicCharacterImg.ContainsKey(id))
            return false;
        Data.vipCharacterID.Add(id);
        manager.Save();
        return true;
    }

    public void RemoveVIPCharacter(int id)
    {
        if (Data.vipCharacterID.Remove(id))
            manager.Save();
    }

    static Predicate<string> IsFor(int id) => text => text.StartsWith($"{id}_", StringComparison.Ordinal);

    static string MessageOf(CustomizationType type) => type switch
    {
        CustomizationType.Topic => GlobalEventType.RefreshPersonalizeTopic,
        CustomizationType.Box => GlobalEventType.RefreshPersonalizeBox,
        CustomizationType.GameBgMusic => GlobalEventType.RefreshPersonalizeGameBgm,
        _ => GlobalEventType.RefreshPersonalizeMapBgm,
    };

    static bool IsOffered(PersonalizeConfig look) => (UnlockType)look.unlockType switch
    {
        UnlockType.UnlockCityEvent => Tables.HasMode(MilkType.CityEvent),
        UnlockType.MidAutumnUnlock => Tables.HasMode(MilkType.MidAutumn),
        UnlockType.ChristmasUnlock => Tables.HasMode(MilkType.Christmas),
        _ => true,
    };

    static void Play(PersonalizeConfig tune, int[] ownTunes) =>
        AudioControl.I.PlayBGM(tune.isDefault == 0 || ownTunes.Length == 0 ? [tune.resID] : ownTunes);

    PersonalizeConfig Current(CustomizationType type, int ofPlace) =>
        Tables.dicPersonalize.GetValueOrDefault(ofPlace) ?? Current(type);

    static Sprite? Load(string kind, PersonalizeConfig look, int part) =>
        look.resID == 0 ? null : BundleStore.Content.Sprite($"Textures/Personalize/Res/{kind}_{look.resID:00}_{part}");

    ref int IdOf(CustomizationType type)
    {
        switch (type)
        {
            case CustomizationType.Topic: return ref Data.curTopicSkinID;
            case CustomizationType.Box: return ref Data.curBoxSkinId;
            case CustomizationType.GameBgMusic: return ref Data.curGameBgMusicID;
            default: return ref Data.curMapBgMisicID;
        }
    }

    /// <summary>The first one of its kind until the player has chosen, and while he cannot.</summary>
    PersonalizeConfig Current(CustomizationType type) =>
        IsOpenModel && Tables.dicPersonalize.GetValueOrDefault(IdOf(type)) is { } chosen
            ? chosen
            : Tables.dicPersonalize.Values.FirstOrDefault(row => row.personalizeType == (int)type && row.isDefault == 1) ?? nothing;

    int CountUnlocked(params CustomizationType[] types) =>
        Tables.dicPersonalize.Values.Count(row => types.Contains((CustomizationType)row.personalizeType) && IsUnlocked(row));
}
