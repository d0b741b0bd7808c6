using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Profile;

/// <summary>Where the player chooses how he looks on his card: name, portrait, frame and title.</summary>
public sealed class AvatarInfoSettingUI : LevelPopUI
{
    static readonly (string Tab, string Button, string List, CardChoice Choice)[] pages =
    [
        ("AvatarSelect", "AvatarBtn", "AvatarScrollView", CardChoice.Portrait),
        ("FrameSelect", "FrameBtn", "AvatarFrameScrollView", CardChoice.Frame),
        ("TitleSelect", "TitleBtn", "TitleScrollView", CardChoice.Title),
    ];

    ChoicePanel panel = null!;
    RolePlace face = null!;
    InputField name = null!;

    public AvatarInfoSettingUI() => OpenSound = AudioDefine.page;

    static PersonalInfoControl Card => PersonalInfoControl.I;

    public override void Refresh()
    {
        face.Show(Card.AvatarId, UIRoleItemState.Happy);
        Get<Image>("avatarFrame").ShowFrame(Card.AvatarFrameId);
        Get("PersonalTitleInfo").ShowTitle(Card.TitleNameId);
        Get<Text>("texCoin").Value = ConfigMgr.Instance.settingConfig.randomNameCoin.ToBigNumExtension();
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
        EverySecond(ShowLeft);
        for (var i = 0; i < pages.Length; i++)
        {
            var page = i;
            Get<Button>(pages[i].Button).AddClick(() =>
            {
                AudioControl.I.PlayAudio(AudioDefine.page);
                Open(page, AnimatioinConst.AvatarInfoTabAniTime);
            });
            Get<ChoiceView>(pages[i].List).PickedChanged += _ => panel.Refresh();
        }
        foreach (var change in (string[])[GlobalEventType.CharacterItemClick, GlobalEventType.AvatarFrameLoopItemClick, GlobalEventType.TitleLoopItemClick])
            Listen(change, _ => Refresh());
        Listen(GlobalEventType.UndatePlayerNameInfo, ShowName);
        Open(0, 0);
    }

    /// <summary>Who leaves means what he has written.</summary>
    protected override void CloseBefore()
    {
        base.CloseBefore();
        if (isInstance)
            Card.PlayerNameId = name.Value;
    }

    void Open(int page, float seconds)
    {
        Get<StateComponent>("Tabs").SetState(pages[page].Tab);
        for (var i = 0; i < pages.Length; i++)
            Get<RectTransform>(pages[i].List).SlideTo((i - page) * rectTransform.Size.X, seconds);
        var list = Get<ChoiceView>(pages[page].List);
        list.Show(pages[page].Choice);
        panel.Show(list);
    }

    /// <summary>What cannot be a name gives way to the one before.</summary>
    void Rename()
    {
        Card.PlayerNameId = name.Value;
        EventSystem.Selected = null;
        ShowName([]);
    }

    void ShowName(object[] args)
    {
        name.Value = Card.PlayerNameId;
        ShowLeft();
    }

    /// <summary>Midnight brings new ones.</summary>
    void ShowLeft() => Get<Text>("texLeft").SetLang("AvatarInfoSettingUI_left", Card.RenamesLeft);
}
