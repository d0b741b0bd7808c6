/*
 * Lets the player edit the card through three tabs that share one panel of details and buttons.
 * Awake connects the controls and opens the first tab; Open slides the lists, fills the selected
 * one and passes it to the panel. The selected ids live in PersonalInfoControl, and item click
 * events make Refresh redraw the preview from there. The name goes its own way: Rename and
 * CloseBefore write it, and ShowName reads it back.
 */
using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Profile;

/// <summary>The screen on which the player changes the name, portrait, frame and title on their card.</summary>
public sealed class AvatarInfoSettingUI : LevelPopUI
{
    /// <summary>
    /// The position in this array is the page number that Open takes, and also the left-to-right
    /// order of the lists.
    /// </summary>
    static readonly (string Tab, string Button, string List, CardChoice Choice)[] pages =
    [
        ("AvatarSelect", "AvatarBtn", "AvatarScrollView", CardChoice.Portrait),
        ("FrameSelect", "FrameBtn", "AvatarFrameScrollView", CardChoice.Frame),
        ("TitleSelect", "TitleBtn", "TitleScrollView", CardChoice.Title),
    ];

    ChoicePanel panel = null!;
    GuestPicture face = null!;
    InputField name = null!;

    public AvatarInfoSettingUI() => OpenSound = AudioDefine.page;

    static PersonalInfoControl Card => PersonalInfoControl.I;

    public override void Refresh()
    {
        face.Show(Card.AvatarId, UIRoleItemState.Happy);
        Get<Image>("avatarFrame").ShowFrame(Card.AvatarFrameId);
        Get("PersonalTitleInfo").ShowTitle(Card.TitleNameId);
        Get<Text>("texCoin").Value = Settings.randomNameCoin.ToBigNumExtension();
    }

    protected override void Awake()
    {
        CloseBy("CloseBtn", "Block");
        face = new(Get("avatarNode"));
        panel = new(Get<Text>("texName"), Get<Text>("texAccess"), Get<StateComponent>("Info"));
        Get<Button>("UseBtn").AddClick(panel.Choose);
        Get<Button>("TakeOffBtn").AddClick(panel.TakeOff);
        Get<Button>("btnNewName").AddClick(Card.RandNewPlayerNameId);
        name = Get<InputField>("nameInput");
        name.Submitted += _ => Rename();
        ShowName([]);
        EverySecond(ShowRenamesLeft);
        for (var i = 0; i < pages.Length; i++)
        {
            // Each handler needs its own copy, since the loop variable is shared and would equal
            // pages.Length by the time of a click.
            var page = i;
            Get<Button>(pages[i].Button).AddClick(() =>
            {
                AudioControl.I.PlayAudio(AudioDefine.page);
                Open(page, AnimatioinConst.AvatarInfoTabAniTime);
            });
            Get<ChoiceView>(pages[i].List).PickedChanged += _ => panel.Refresh();
        }
        Listen(GlobalEventType.CharacterItemClick, _ => Refresh());
        Listen(GlobalEventType.AvatarFrameLoopItemClick, _ => Refresh());
        Listen(GlobalEventType.TitleLoopItemClick, _ => Refresh());
        Listen(GlobalEventType.UndatePlayerNameInfo, ShowName);
        // Zero seconds, so the first page does not slide in when the screen opens.
        Open(0, 0);
    }

    protected override void CloseBefore()
    {
        base.CloseBefore();
        // Also keep a name that the player has entered without confirming it.
        if (isInstance)
            Card.PlayerNameId = name.Value;
    }

    void Open(int page, float seconds)
    {
        Get<StateComponent>("Tabs").SetState(pages[page].Tab);
        // Places each list by its distance from the open page. With page 1 open and a width of
        // 800, the lists go to -800, 0 and 800.
        for (var i = 0; i < pages.Length; i++)
            Get<RectTransform>(pages[i].List).SlideTo((i - page) * rectTransform.Size.X, seconds);
        var list = Get<ChoiceView>(pages[page].List);
        list.Show(pages[page].Choice);
        panel.Show(list);
    }

    /// <summary>Saves the entered name. If it is not valid, shows the previous one again.</summary>
    void Rename()
    {
        // The property decides what is kept, so ShowName reads it back afterwards instead of
        // trusting the typed text.
        Card.PlayerNameId = name.Value;
        EventSystem.Selected = null;
        ShowName([]);
    }

    void ShowName(object[] args)
    {
        name.Value = Card.PlayerNameId;
        ShowRenamesLeft();
    }

    /// <summary>
    /// Shows how many random names are left today. Called every second, because the number is reset at midnight.
    /// </summary>
    void ShowRenamesLeft() => Get<Text>("texLeft").SetLang("AvatarInfoSettingUI_left", Card.RenamesLeft);
}
