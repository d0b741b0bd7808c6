using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>The grade has brought a new prop.</summary>
public sealed class PropUnlockUI : LevelPopUI
{
    protected override bool ComesByItself => true;

    public override void Refresh()
    {
        var (icon, name, description) = GetArg<int>(0) switch
        {
            ItemHConst.Item_Sort => ("game_img_sorting", "propRemindUI_arrangeText", "arrangeProDesc"),
            ItemHConst.Item_Magnet => ("game_img_citie", "propRemindUI_magentText", "magentProDesc"),
            _ => ("", "", ""),
        };
        if (icon == "")
        {
            CloseSelf();
            return;
        }
        Get<Image>("itemIcon").SetSpriteNew(icon, UIAtlas.ItemIcon);
        Get<Text>("txt_name").SetLang(name);
        Get<Text>("texDesc").SetLang(description);
    }

    protected override void OpenLater()
    {
        base.OpenLater();
        CloseBy("mask");
    }
}
