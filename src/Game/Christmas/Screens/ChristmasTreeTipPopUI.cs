/*
 * Shows a popup whose go button closes the screens other than StartUI, and fills its text once, on
 * Awake, with the two numbers of FoundToday: how many were found and the most possible.
 */
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>Explains where decorations come from, and leads to the start screen.</summary>
public sealed class ChristmasTreeTipPopUI : BaseUI
{
    public ChristmasTreeTipPopUI()
    {
        UINode = EUINode.UITip;
        OpenAnim = EUIAnim.ScaleIn;
        CloseAnim = EUIAnim.ScaleOut;
    }

    protected override void Awake()
    {
        CloseBy("btn_close", "btn_wait", "img_mask");
        Get<Button>("btn_go").AddClick(static () => Screens.CloseAllExclude<StartUI>());
        var (found, most) = ChristmasActControl.I.Tree.FoundToday;
        Get<Text>("txt_remainNum").SetLang("MidAutumnLantPopUI_Drop", found, most);
    }
}
