/*
 * Presents two pages that slide side by side: one with four lists of styles, one with the guests.
 * Awake fills both, scrolls each style list to the newest or chosen entry and restores the page
 * used last. Choices are kept in CustomizationControl, so the screen redraws from there after each
 * change. Playing a tune updates all four lists, and closing the screen brings back the music of
 * the current place.
 */
using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Profile;

/// <summary>The screen on which the player chooses the style of the shop and the favourite guests.</summary>
public sealed class PersonalizeSettingUI : LevelPopUI
{
    const float SlideTime = 0.3f;

    static readonly Color ink = Color.Parse("#6C8040"), vipInk = Color.Parse("#B3721A");

    readonly List<StyleList> lists = [];
    readonly GuestList guests;
    GuestPicture guest = null!;
    /// <summary>
    /// Distance between the pages, read from the initial position of the guests' page before
    /// anything slides.
    /// </summary>
    float pageWidth;

    public PersonalizeSettingUI() => guests = new(ShowGuest);

    static CustomizationControl Shop => CustomizationControl.I;

    protected override void Awake()
    {
        CloseBy("btnClose", "mask");
        pageWidth = Get<RectTransform>("CharacterPage").AnchoredPosition.X;
        Get<Button>("TopicBtn").AddClick(() => ChangePage(false));
        Get<Button>("CharacterBtn").AddClick(() => ChangePage(true));
        Add(CustomizationType.Topic, "TopicScroll", "imgTopicBgSelect");
        Add(CustomizationType.Box, "BoxScroll", "imgBoxBgSelect", "imgBoxBgSelectFlg");
        Add(CustomizationType.GameBgMusic, "GameBGMScroll", "imgGameBGMBgSelect", "imgGameBGMBgSelectFlg");
        Add(CustomizationType.MapBgMusic, "MapBGMScroll", "imgMapBGMBgSelect", "imgMapBGMBgSelectFlg");
        foreach (var list in lists)
        {
            // Fills the list, so it has to come before the searches in its data. The map's music
            // is taken as the one playing when the screen opens.
            list.Show(Shop.MapMusic.id);
            var newest = list.datas.FindIndex(static look => look.id == Shop.Newest);
            // FindIndex gives -1 in lists without the newest style; those centre on the chosen
            // style instead.
            list.CenteredWithIndex(newest >= 0 ? newest : list.datas.FindIndex(Shop.IsSelect));
        }
        // Reset only after the loop, because each list compares its styles with this id.
        Shop.Newest = 0;
        FadeEnd("GameBGMScroll");
        FadeEnd("MapBGMScroll");

        guest = new(Get("UIRoleItem_Select"), isAnimated: true);
        guests.datas = [.. GuestBook.All().Select(static guest => new GuestOnList(guest.id))];
        Get<DynamicList>("dynamicList").InitRendererList<PersonalizeCharaItem>(guests);
        Get<Button>("btnSetVIP").AddClick(() => SetVip(true));
        Get<Button>("btnUnSetVIP").AddClick(() => SetVip(false));
        // Also draws the details through ShowGuest, so the guest picture and the list's data must
        // exist by now.
        guests.Pick(0);
        // Skips ChangePage, which would return early because IsOnGuests is already true.
        if (Shop.IsOnGuests)
            ShowPage(seconds: 0);
    }

    protected override void CloseBefore()
    {
        base.CloseBefore();
        // The player may have listened to other music here.
        Shop.ResumeBGM();
    }

    /// <summary>
    /// The order of the marks must match the nodes that TopicItem passes to Mark: first selectNode,
    /// then flagNode. Shop fronts have just the first mark.
    /// </summary>
    void Add(CustomizationType type, string name, params string[] marks)
    {
        var list = new StyleList(type, Get("obj").Transform, [.. marks.Select(Get)]) { Play = Play };
        Get(name).GetComponentInChildren<DynamicList>()!.InitRendererList<TopicItem>(list);
        lists.Add(list);
    }

    /// <summary>Fades out the lower end of a list while the player can scroll further down.</summary>
    void FadeEnd(string name)
    {
        var list = Get<ScrollRect>(name);
        var more = Get(name).FindDeep("more")!;
        // Y falls towards 0 at the lower end, so the fade disappears within the last 2% of the
        // way.
        list.ValueChanged += position => more.SetActive(position.Y > 0.02f);
    }

    void Play(PersonalizeConfig tune)
    {
        AudioControl.I.PlayBGM(tune.resID);
        // Every list is told, so that a record turning in the other music list stops.
        lists.ForEach(list => list.Show(tune.id));
    }

    void ChangePage(bool toGuests)
    {
        if (toGuests == Shop.IsOnGuests)
            return;
        Shop.IsOnGuests = toGuests;
        ShowPage(SlideTime);
    }

    /// <summary>
    /// Places both pages from IsOnGuests. With a pageWidth of 1080, the guests' page goes to 0 and
    /// the style page to -1080, or back to 1080 and 0.
    /// </summary>
    void ShowPage(float seconds)
    {
        var toGuests = Shop.IsOnGuests;
        Get("TopicTextSelect").SetActive(!toGuests);
        Get("TopicTextUnselect").SetActive(toGuests);
        Get("CharacterTextSelect").SetActive(toGuests);
        Get("CharacterTextUnselect").SetActive(!toGuests);
        Get<RectTransform>("TabIcon").SlideTo(Get<RectTransform>(toGuests ? "CharacterBtn" : "TopicBtn").AnchoredPosition.X, seconds);
        Get<RectTransform>("TopicPage").SlideTo(toGuests ? -pageWidth : 0, seconds);
        Get<RectTransform>("CharacterPage").SlideTo(toGuests ? 0 : pageWidth, seconds);
    }

    void SetVip(bool isVip)
    {
        if (isVip)
            Shop.AddVIPCharacter(guests.Picked);
        else
            Shop.RemoveVIPCharacter(guests.Picked);
        // AddVIPCharacter may refuse when there are too many favourites, so the crown and the
        // details are read again from the saved state instead of from isVip.
        guests.RefreshSoft();
        ShowGuest();
    }

    void ShowGuest()
    {
        var isKnown = GuestBook.IsKnown(guests.Picked);
        var isVip = Shop.IsVipCharacter(guests.Picked);
        guest.Show(guests.Picked, isVip ? UIRoleItemState.Happy : UIRoleItemState.Idel);
        Get<Text>("texSelectName").Value = GuestBook.NameOf(guests.Picked);
        Get<Text>("texSelectType").SetLang(isVip ? "personal_role_vip" : "personal_role_gen");
        Get<Text>("texSelectType").Color = isVip ? vipInk : ink;
        // For a guest not met yet, the hint tells where to meet them instead of explaining
        // favourites.
        Get<Text>("texVipHint").Value = isKnown ? Lang.Text("PersonalizeSettingUI_vipHint") : GuestBook.WhereToMeet(guests.Picked);
        Get<Image>("imgSelectRoleFram").SetSpriteNew(isVip ? "gxh_img_gk_vip" : "gxh_img_gk_xz", nameof(PersonalizeSettingUI));
        Get<Image>("imgSelectTypeBg").SetSpriteNew(isVip ? "gxh_img_vipgk" : "gxh_img_ptgk", nameof(PersonalizeSettingUI));
        Get("btnSetVIP").SetActive(!isVip);
        Get("btnUnSetVIP").SetActive(isVip);
        ShowCount();
    }

    void ShowCount()
    {
        // Uses the same count that AddVIPCharacter compares with the limit, so 5/5 means that
        // another guest would be refused.
        var count = $"<#D6613C><size=60>{Shop.VIPCharacters.Count}/{Shop.MaxVipNum}";
        Get<Text>("texVIPInfo").Value = Lang.Text("CharacterInfo_line", Lang.Text("personal_role_title"), count);
    }
}
