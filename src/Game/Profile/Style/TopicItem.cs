/*
 * Draws one style as a cell and passes the player's actions to its StyleList. OnRenderer stores
 * the style of the given index, and the handlers added once in InitializeComponent read that field
 * when they run, so they act on the style shown at that moment. A click chooses the style, and a
 * successful video counts as one short break.
 */
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.Profile;

/// <summary>A shop front, trays or music in a <see cref="StyleList"/>.</summary>
sealed class TopicItem : DynamicBaseItem
{
    /// <summary>Id of the short breaks for all styles, in the table of videos.</summary>
    const int BreakId = 1114;

    StyleList list = null!;
    PersonalizeConfig look = null!;
    UIVideoBtn video = null!;

    static CustomizationControl Shop => CustomizationControl.I;

    public override void OnCreate(IDynamicListProvider provider) => list = (StyleList)provider;

    public override void OnRenderer(int index)
    {
        look = list.GetData(index);
        var isUnlocked = Shop.IsUnlocked(look);
        var lockedState = look.unlockType == (int)UnlockType.VideoUnlock ? "Video" : "Lock";
        gameObject.GetComponent<StateComponent>()!.SetState(isUnlocked ? "Unlock" : lockedState);
        Get<Text>("texName").SetLang(look.nameKey);
        // After one of three breaks this reads 1/3. The count is 0 again once the style is
        // unlocked, because its progress entry is removed.
        Get<Text>("texVideo").Value = $"{Shop.GetHaveComVideoNum(look.id)}/{look.unlockParam}";
        // Called for unchosen styles too, so that a mark still attached to this cell goes back to
        // its home. The nodes are in the order of the list's marks.
        list.Mark(Shop.IsSelect(look), Get("selectNode"), Get("flagNode"));
        ShowPicture();
        if (!isUnlocked)
            Get<Image>("imgFrom").SetSpriteNew((UnlockType)look.unlockType switch
            {
                UnlockType.UnlockCityEvent => "entry-city-event",
                UnlockType.MidAutumnUnlock => "entry-mid-autumn",
                UnlockType.ChristmasUnlock => "entry-christmas",
                _ => "entry-shop",
            }, "icon");
    }

    protected override void InitializeComponent()
    {
        gameObject.GetComponent<Button>().AddClick(() => list.Choose(look));
        video = Get<UIVideoBtn>("btnVideo");
        video.TakesTickets = false;
        video.ResetVideoBtnData(BreakId);
        video.AddVideoPlayCallBack(success =>
        {
            if (success)
                list.CountBreak(look);
        });
    }

    /// <summary>Shows the icon. For music, it is a record that turns while the music is playing.</summary>
    void ShowPicture()
    {
        // Music keeps the cell's picture and just starts or stops its animation. Stopping matters
        // when the cell showed the playing tune before.
        var picture = Get<Image>("imgIcon");
        var type = (CustomizationType)look.personalizeType;
        if (type == CustomizationType.Topic)
            picture.SetSpriteNew($"gxh_img_zxfg_{look.resID:00}", UIAtlas.ItemIcon);
        else if (type == CustomizationType.Box)
            picture.SetSpriteNew($"new_di_{look.resID:00}_3", UIAtlas.ItemIcon);
        else if (list.PlayingMusic == look.id)
            picture.GetComponent<Animation>()!.Play();
        else
            picture.GetComponent<Animation>()!.Stop();
    }
}
