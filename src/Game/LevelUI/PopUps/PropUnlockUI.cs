using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>The grade has brought a new prop, and says where the first one is.</summary>
public sealed class PropUnlockUI : LevelPopUI
{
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
        Get<Text>("texFirst").Value = prop.WayToFree;
    }

    protected override void OpenLater()
    {
        base.OpenLater();
        CloseBy("mask");
    }
}
