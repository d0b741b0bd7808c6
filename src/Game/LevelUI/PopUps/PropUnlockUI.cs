using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>The grade has brought a new prop. The first one is a treat of the way, and lies at its button when this closes.</summary>
public sealed class PropUnlockUI : LevelPopUI
{
    TravelFundConfig? first;

    protected override bool ComesByItself => true;

    public override void Refresh()
    {
        if (Array.Find(PropControl.I.All, prop => prop.Item == GetArg<int>(0)) is not { } prop)
        {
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
