/*
 * Draws one letter of the list and announces a tap on it with EmailClickDetail, which carries the
 * letter itself. The colours and markers are derived from the letter's state at each rendering, so
 * a letter that has just been read looks new until the list is refreshed.
 */
using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>An envelope in the letter box. It is bright until the player has opened it.</summary>
public sealed class EmailItem : DynamicBaseItem
{
    static readonly Color newColor = ColorHelp.RGBAColor(183, 94, 45, 255),
        titleColor = ColorHelp.RGBAColor(196, 151, 105, 255), bodyColor = ColorHelp.RGBAColor(204, 176, 133, 255);

    DynamicListProvider<EmailData> provider = null!;
    EmailData mail = null!;
    Stamp stamp = null!;

    public override void OnCreate(IDynamicListProvider provider) => this.provider = (DynamicListProvider<EmailData>)provider;

    public override void OnRenderer(int index)
    {
        mail = provider.GetData(index);
        var title = Get<Text>("Text_Title");
        var body = Get<Text>("Text_content");
        title.Value = mail.Title;
        body.Value = mail.Body;
        (title.Color, body.Color) = mail.IsNew ? (newColor, newColor) : (titleColor, bodyColor);
        Get("bg_read").SetActive(mail.IsNew);
        Get("rp").SetActive(mail.IsNew);
        Get("bg_readed").SetActive(!mail.IsNew);
        stamp.Show(mail);
    }

    protected override void Awake()
    {
        stamp = new(Get("view"), Get("writer"));
        // The field is read at the time of the tap, so the message carries the letter rendered
        // last, even if this object has shown another one before.
        Get<Button>("btn_detail").AddClick(() => MsgDispatcher.SendMessage(GlobalEventType.EmailClickDetail, mail));
    }
}
