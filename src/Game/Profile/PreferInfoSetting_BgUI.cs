/*
 * Lets the player preview favourites on three tabs and apply a picked place or guest through one
 * shared button. Awake fills the lists, wires the buttons and then opens the tab given as the
 * screen's argument. Tab buttons go through ChangeTab to Show, which slides the pages and hands
 * the visible list to the panel. A pick in either list goes to ShowPicked, which refreshes the
 * panel and, for an owned option, the preview. curTab ties these paths together, because it
 * decides which list's pick is previewed.
 */
using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Profile;

public enum PreferInfoTab { City, Character, MilkTea }

/// <summary>The screen on which the player chooses their favourites: a place, a guest and three drinks.</summary>
public sealed class PreferInfoSetting_BgUI : LevelPopUI
{
    ChoiceView places = null!, guests = null!;
    ChoicePanel panel = null!;
    GuestPicture guest = null!;
    /// <summary>
    /// Starts as City, the enum's zero value, before Show has run for the first time.
    /// </summary>
    PreferInfoTab curTab;

    public PreferInfoSetting_BgUI() => OpenSound = AudioDefine.page;

    static PersonalInfoControl Card => PersonalInfoControl.I;

    protected override void Awake()
    {
        CloseBy("CloseBtn", "Block");
        guest = new(Get("UIRoleItem"), isAnimated: true);
        panel = new(Get<Text>("CityNameText"), Get<Text>("AccessMethodText"), Get<StateComponent>("CityInfo"));
        places = Get<ChoiceView>("CityBgScrollView");
        guests = Get<ChoiceView>("CharacterScrollView");
        places.Show(CardChoice.Place);
        guests.Show(CardChoice.Guest);
        Get<PersonalMilkTeaScrollView>("MilkTeaScrollView").Init();
        places.PickedChanged += _ => ShowPicked();
        guests.PickedChanged += _ => ShowPicked();
        Get<Button>("UseBtn").AddClick(panel.Choose);
        Get<Button>("CityBgBtn").AddClick(() => ChangeTab(PreferInfoTab.City));
        Get<Button>("CharacterBtn").AddClick(() => ChangeTab(PreferInfoTab.Character));
        Get<Button>("MilkTeaBtn").AddClick(() => ChangeTab(PreferInfoTab.MilkTea));
        ShowPlace(Card.CityBgId);
        guest.Show(Card.CharacterId);
        // Calls Show directly, because ChangeTab would return early for City, which curTab already
        // holds, and would leave the panel without a list.
        Show(GetArg<PreferInfoTab>(), 0);
    }

    void ChangeTab(PreferInfoTab tab)
    {
        if (tab == curTab)
            return;
        AudioControl.I.PlayAudio(AudioDefine.page);
        Show(tab, AnimatioinConst.PreferInfoTabAniTime);
    }

    /// <summary>Shows a tab. Places and guests share a page, on which only the lists move.</summary>
    void Show(PreferInfoTab tab, float seconds)
    {
        // Must be read before curTab is overwritten, as it tells which tab the player is leaving.
        var isFromDrinks = curTab == PreferInfoTab.MilkTea;
        curTab = tab;
        Get<StateComponent>("Tabs").SetState(tab switch
        {
            PreferInfoTab.City => "CityBgBtnSelect",
            PreferInfoTab.Character => "CharacterSelect",
            _ => "MilkTeaSelect",
        });
        // Positions are in screen widths: for the drinks, the shared page goes to -1 and the
        // drinks to 0; otherwise they go to 0 and 1.
        Slide("CityAndCharacterContent", tab == PreferInfoTab.MilkTea ? -1 : 0, seconds);
        Slide("MilkTeaContent", tab == PreferInfoTab.MilkTea ? 0 : 1, seconds);
        if (tab == PreferInfoTab.MilkTea)
            return;
        // Coming from the drinks, the shared page itself slides in, so its lists jump to their
        // places at once instead of moving a second time inside it.
        Slide("CityBgScrollView", tab == PreferInfoTab.City ? 0 : -1, isFromDrinks ? 0 : seconds);
        Slide("CharacterScrollView", tab == PreferInfoTab.City ? 1 : 0, isFromDrinks ? 0 : seconds);
        panel.Show(tab == PreferInfoTab.City ? places : guests);
    }

    /// <param name="place">Distance from the centre, in widths of the screen.</param>
    void Slide(string page, int place, float seconds) => Get<RectTransform>(page).SlideTo(place * rectTransform.Size.X, seconds);

    /// <summary>Describes the selected option. The preview only shows it if the player has it.</summary>
    void ShowPicked()
    {
        panel.Refresh();
        // A pick that the player does not own leaves the previous preview in place, while the
        // panel still describes the pick.
        if (curTab == PreferInfoTab.City && places.Choice.IsOwned(places.Picked))
            ShowPlace(places.Picked);
        // The guest looks happy only if it is the one already saved on the card.
        if (curTab == PreferInfoTab.Character && guests.Choice.IsOwned(guests.Picked))
            guest.Show(guests.Picked, guests.Picked == Card.CharacterId ? UIRoleItemState.Happy : UIRoleItemState.Idel);
    }

    void ShowPlace(int id) => Get<Image>("CityIcon").ShowCity(Tables.GetImgBgNameWithTypeID(id));
}
