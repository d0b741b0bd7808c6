/*
 * Keeps the small profile display in step with the player's card. While enabled it listens for the
 * messages that PersonalInfoControl sends after a change, and every message leads to the same full
 * redraw in Show. Awake prepares the portrait and the button that opens PersonalInfoUI.
 */
using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Profile;

/// <summary>The player's portrait, name and grade on the start screen. A tap opens the player's card.</summary>
public sealed class PersonalInfo : Component
{
    GuestPicture face = null!;

    public GameObject avatarNode { get; set; } = null!;

    public Image avatarFrame { get; set; } = null!;

    public Text nameText { get; set; } = null!;

    public Text gradeTex { get; set; } = null!;

    /// <summary>Shows the progress to the next grade.</summary>
    public Image levelFill { get; set; } = null!;

    public Button jumpBtn { get; set; } = null!;

    static PersonalInfoControl Card => PersonalInfoControl.I;

    protected override void Awake()
    {
        face = new(avatarNode);
        jumpBtn.AddClick(static () => Home.RunIfReady(static () => Home.Open<PersonalInfoUI>()));
        // Hides the whole display if the card feature is switched off in the configuration.
        GameObject.SetActive(PersonalInfoControl.IsOpenPersonalize);
    }

    protected override void OnEnable()
    {
        // CharacterItemClick is also sent when only the favourite guest changes; the redraw is
        // then redundant but harmless.
        MsgDispatcher.AddEventListener(GlobalEventType.CharacterItemClick, Show);
        MsgDispatcher.AddEventListener(GlobalEventType.AvatarFrameLoopItemClick, Show);
        MsgDispatcher.AddEventListener(GlobalEventType.UndatePlayerNameInfo, Show);
        // Catches up on changes made while the listeners were removed, and on grade progress, for
        // which no message is registered here.
        Show([]);
    }

    protected override void OnDisable()
    {
        // Must mirror the list in OnEnable; a listener left behind would keep calling Show on a
        // disabled object.
        MsgDispatcher.RemoveEventListener(GlobalEventType.CharacterItemClick, Show);
        MsgDispatcher.RemoveEventListener(GlobalEventType.AvatarFrameLoopItemClick, Show);
        MsgDispatcher.RemoveEventListener(GlobalEventType.UndatePlayerNameInfo, Show);
    }

    void Show(object[] args)
    {
        var bar = LevelControl.I.Main.Bar;
        face.Show(Card.AvatarId);
        avatarFrame.ShowFrame(Card.AvatarFrameId);
        nameText.Value = Card.PlayerNameId;
        gradeTex.Value = bar.Grade.ToString();
        levelFill.FillAmount = bar.Fill;
    }
}
