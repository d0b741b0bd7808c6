/*
 * Refresh looks up the prop by the item number in the first argument and, in the main level, keeps
 * in first what TravelFundControl opens for it. CloseBefore hands that over, so the gift does not
 * depend on how the player closes the pop-up.
 */
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>Presents a prop that a grade has unlocked. The player gets the first one for free when the pop-up closes.</summary>
public sealed class PropUnlockUI : LevelPopUI
{
    TravelFundConfig? first;

    protected override bool OpensAutomatically => true;

    public override void Refresh()
    {
        if (Array.Find(PropControl.I.All, prop => prop.Item == GetArg<int>(0)) is not { } prop)
        {
            // Leaves before OpenFor is called, so an unknown item opens no gift.
            CloseSelf();
            return;
        }
        Get<Image>("itemIcon").SetItemIcon(prop.Item);
        Get<Text>("txt_name").SetLang(prop.Texts.Name);
        Get<Text>("texDesc").SetLang(prop.Texts.Description);
        first = LevelModelChangeCtrl.I.Current == LevelControl.I.Main ? TravelFundControl.I.OpenFor(prop.Item) : null;
        Get<Text>("texFirst").Value = first == null ? "" : Lang.Text("PropUnlockUI_first");
    }

    protected override void OpenLater()
    {
        base.OpenLater();
        CloseBy("mask");
    }

    protected override void CloseBefore()
    {
        if (first != null)
            TravelFundControl.I.Take([first], display: false);
        base.CloseBefore();
    }
}
