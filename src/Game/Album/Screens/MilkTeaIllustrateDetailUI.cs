using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>A single drink and its story, written by moonlight for those of the Moon Fair. A tap anywhere closes it.</summary>
public sealed class MilkTeaIllustrateDetailUI : BaseUI
{
    public MilkTeaIllustrateDetailUI() => (OpenAnim, CloseAnim, OpenSound) = (EUIAnim.ScaleIn, EUIAnim.ScaleOut, AudioDefine.page);

    protected override void Awake()
    {
        CloseBy("BlockBtn");
        var drink = GetArg<MilkTeaConfig>()!;
        var isOfMoon = ConfigMgr.GetTypeByID(drink.id) == MilkType.MidAutumn;
        Get<Image>("Icon").ShowDrink(drink.imgName);
        Get<Text>("NameText").SetLang(drink.name);
        Get("DescribeText").SetActive(!isOfMoon);
        Get("DescribeTextMidAutumn").SetActive(isOfMoon);
        Get<Text>(isOfMoon ? "DescribeTextMidAutumn" : "DescribeText").SetLang(drink.introContent);
    }
}
