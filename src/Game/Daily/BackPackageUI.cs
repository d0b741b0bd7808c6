using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>Welcomes a player who returns after a long time, with gifts from the regular guests.</summary>
public sealed class BackPackageUI : LevelPopUI
{
    protected override void Awake()
    {
        foreach (var (item, count) in SignInActivityControl.BackPack)
            Get<Text>(item == ItemHConst.Item_Magnet ? "txt_citie_num" : "txt_sort_num").Value = "×" + count;
        CloseByAction(() =>
        {
            ItemhControl.I.DisplayGetItem(SignInActivityControl.I.TakeBackPack());
            CloseSelf();
        }, "btn_buy", "img_mask");
    }
}
