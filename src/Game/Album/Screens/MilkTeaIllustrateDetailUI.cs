/*
 * Shows the picture, name and description of the drink that is passed as the argument, all filled
 * once in Awake.
 */
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>The description of a drink. Drinks of the Moon Fair have their own text style.</summary>
public sealed class MilkTeaIllustrateDetailUI : BaseUI
{
    public MilkTeaIllustrateDetailUI()
    {
        OpenAnim = EUIAnim.ScaleIn;
        CloseAnim = EUIAnim.ScaleOut;
        OpenSound = AudioDefine.page;
    }

    protected override void Awake()
    {
        CloseBy("BlockBtn");
        var drink = GetArg<MilkTeaConfig>()!;
        var isOfMoonFair = ConfigMgr.GetTypeByID(drink.id) == MilkType.MidAutumn;
        Get<Image>("Icon").ShowDrink(drink.imgName);
        Get<Text>("NameText").SetLang(drink.name);
        // The two styles are separate text objects. Just one is visible, and only that one gets
        // the words, so both choices must use the same condition.
        Get("DescribeText").SetActive(!isOfMoonFair);
        Get("DescribeTextMidAutumn").SetActive(isOfMoonFair);
        Get<Text>(isOfMoonFair ? "DescribeTextMidAutumn" : "DescribeText").SetLang(drink.introContent);
    }
}
