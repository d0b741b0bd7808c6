using Zoqa.Engine.Assets;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.Motion;

namespace Zoqa.Profile;

/// <summary>The parts of a shop front, each with its own picture.</summary>
public enum TopicPart { Awning = 1, Counter, Shelf }

/// <summary>
/// Controls the style of the player's shop: the front, the trays, and the music of the shop and the map. A message tells all
/// screens when the player has chosen another style.
/// </summary>
public sealed partial class CustomizationControl : ControlBase<CustomizationControl>
{
    static readonly PersonalizeConfig none = new();

    CustomizationManager manager = new();
    (CustomizationType Type, int[] OwnTunes) music = (CustomizationType.MapBgMusic, []);

    public static bool IsOpenModel => new ZoqaCustomizationControl().ReadConfig().isOpen;

    /// <summary>
    /// The style of the shop front. Some events have their own; otherwise, it is the one that the player has chosen.
    /// </summary>
    public PersonalizeConfig Topic => Current(CustomizationType.Topic, Place.Front);

    /// <summary>
    /// The style of the trays. Some events have their own; otherwise, it is the one that the player has chosen.
    /// </summary>
    public PersonalizeConfig Trays => Current(CustomizationType.Box, Place.Trays);

    public PersonalizeConfig MapMusic => Current(CustomizationType.MapBgMusic);

    /// <summary>Whether the player has chosen music for the shop. Otherwise, each place plays its own.</summary>
    public bool HasGameTune => Current(CustomizationType.GameBgMusic).isDefault == 0;

    /// <summary>Maximum number of favourite guests.</summary>
    public int MaxVipNum => Settings.MaxVipNum;

    /// <summary>The ids of the player's favourite guests, who come more often.</summary>
    public IReadOnlyList<int> VIPCharacters => IsOpenModel ? [.. Data.vipCharacterID.Where(Tables.dicCharacterImg.ContainsKey)] : [];

    /// <summary>
    /// Whether <see cref="PersonalizeSettingUI"/> opens on the page with the guests, because the player last used that one.
    /// </summary>
    public bool IsOnGuests { get; set; }

    /// <summary>Id of the style that the player received last; 0 after they have seen it in the list.</summary>
    public int Newest { get; set; }

    static ItemhControl Items => ItemhControl.I;

    static LevelKind Place => LevelModelChangeCtrl.I.Current.Kind;

    CustomizationData Data => manager.data;

    public override void OnInit()
    {
        manager = DataManagerPool.Saved(manager);
        Home.AddFuncEntry(new(DynamicBtn.PersonalizeSetItem, static () => Home.Open<PersonalizeSettingUI>()) { IsOpen = static () => IsOpenModel });
        ShopControl.I.Gates["style"] = new(static () => IsOpenModel);
        LevelControl.I.FavouriteCharacters = () => VIPCharacters;
        BoxControl.I.TrayLook = GetSprite;
    }

    /// <summary>
    /// All styles of a kind, in display order. Those of events that the game does not have are left out, unless the player has
    /// unlocked them.
    /// </summary>
    public List<PersonalizeConfig> GetAll(CustomizationType type) =>
    [
        .. Tables.dicPersonalize.Values
            .Where(row => row.personalizeType == (int)type && (IsUnlocked(row) || IsAvailable(row)))
            .OrderBy(static row => row.rankIndex),
    ];

    public bool IsUnlocked(PersonalizeConfig look) => Data.unlockTopicIDs.Contains(look.id) || (UnlockType)look.unlockType switch
    {
        UnlockType.DefaultUnlock => true,
        >= UnlockType.UnlockCityEvent => Items.GetPersonalizsIsBuy(look.id),
        _ => false,
    };

    /// <summary>Whether the player has chosen this style.</summary>
    public bool IsSelect(PersonalizeConfig look) => Current((CustomizationType)look.personalizeType) == look;

    /// <summary>Uses a style for the shop, unless it is locked.</summary>
    public void Select(PersonalizeConfig look)
    {
        if (!IsUnlocked(look) || IsSelect(look))
            return;
        var type = (CustomizationType)look.personalizeType;
        manager.Save(ref IdOf(type), look.id);
        MsgDispatcher.SendMessage(MessageOf(type));
    }

    /// <summary>Number of short breaks that the player has taken for a style that is still locked.</summary>
    public int GetHaveComVideoNum(int id) => Data.videoUnlockPro.Find(IsFor(id))?.Split('_').At(1).ToInt() ?? 0;

    /// <summary>Counts a short break for a locked style. The last one unlocks it.</summary>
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

    /// <summary>Number of unlocked shop fronts and trays.</summary>
    public int GetHaveUnlockTopicNum() => CountUnlocked(CustomizationType.Topic, CustomizationType.Box);

    /// <summary>Number of unlocked pieces of music.</summary>
    public int GetHaveUnlockMusicNum() => CountUnlocked(CustomizationType.GameBgMusic, CustomizationType.MapBgMusic);

    /// <summary>
    /// Plays the music that the player has chosen for the shop. If there is none, plays the music of the place.
    /// </summary>
    public void PlayGameBGM(params int[] ownTunes)
    {
        music = (CustomizationType.GameBgMusic, ownTunes);
        ResumeBGM();
    }

    /// <summary>Plays the music of the map.</summary>
    public void PlayMapBGM()
    {
        music = (CustomizationType.MapBgMusic, []);
        ResumeBGM();
    }

    /// <summary>
    /// Plays the music that the player has chosen for the map. If there is none, plays the music of the album. Call
    /// <see cref="ResumeBGM"/> when the album closes.
    /// </summary>
    public void PlayAlbumBGM() => Play(CustomizationType.MapBgMusic, AudioDefine.bgm_album);

    /// <summary>Returns to the music of the current place, after the player has listened to other music.</summary>
    public void ResumeBGM() => Play(music.Type, music.OwnTunes);

    /// <summary>
    /// The picture for a part of the shop front; null for the default front, which has other colours in each city.
    /// </summary>
    public Sprite? GetSprite(TopicPart part) => Load("ding", Topic, $"{(int)part}");

    /// <summary>
    /// The counter without the things on both sides of the trays, for places that show something else there; null for the default
    /// front.
    /// </summary>
    public Sprite? BareCounter => Load("ding", Topic, $"{(int)TopicPart.Counter}-bare");

    /// <summary>Particles behind the guests; null for most shop fronts.</summary>
    public ParticleEffect? Particles => Topic.drift == "" ? null : BundleStore.Content.Load<ParticleEffect>(AssetPath.Particles(Topic.drift));

    /// <summary>The picture for a part of the trays; null for the default trays, which are in the templates.</summary>
    public Sprite? GetSprite(TrayPart part) => Load("di", Trays, $"{(int)part}");

    public bool IsVipCharacter(int id) => Data.vipCharacterID.Contains(id);

    /// <summary>Makes a guest a favourite. If there are too many already, shows a tip and returns false.</summary>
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

    /// <summary>Whether the game has the event in which the player gets a style.</summary>
    static bool IsAvailable(PersonalizeConfig look) => (UnlockType)look.unlockType switch
    {
        UnlockType.UnlockCityEvent => Tables.HasMode(MilkType.CityEvent),
        UnlockType.MidAutumnUnlock => Tables.HasMode(MilkType.MidAutumn),
        UnlockType.ChristmasUnlock => Tables.HasMode(MilkType.Christmas),
        _ => true,
    };

    void Play(CustomizationType type, params int[] ownTunes)
    {
        var tune = Current(type);
        AudioControl.I.PlayBGM(tune.isDefault == 0 || ownTunes.Length == 0 ? [tune.resID] : ownTunes);
    }

    /// <param name="ofPlace">The id of the place's own style; 0 if it has none.</param>
    PersonalizeConfig Current(CustomizationType type, int ofPlace) =>
        Tables.dicPersonalize.GetValueOrDefault(ofPlace) ?? Current(type);

    static Sprite? Load(string kind, PersonalizeConfig look, string part) =>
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

    /// <summary>The chosen style; the default if the player has not chosen any or the game has no styles.</summary>
    PersonalizeConfig Current(CustomizationType type) =>
        IsOpenModel && Tables.dicPersonalize.GetValueOrDefault(IdOf(type)) is { } chosen
            ? chosen
            : Tables.dicPersonalize.Values.FirstOrDefault(row => row.personalizeType == (int)type && row.isDefault == 1) ?? none;

    int CountUnlocked(params CustomizationType[] types) =>
        Tables.dicPersonalize.Values.Count(row => types.Contains((CustomizationType)row.personalizeType) && IsUnlocked(row));
}
