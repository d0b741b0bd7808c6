using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>A grade has brought a drink, or another city.</summary>
public sealed class collectionUI : GradeRewardUI
{
    enum State { MilkTea, City }

    protected override bool IsPassed => Completed is { pass_reward: not "" };

    GradesConfig Completed => GetArg<GradesConfig>()!;

    protected override void Awake()
    {
        base.Awake();
        Get<StateComponent>("bg").SetState((IsPassed ? State.City : State.MilkTea).ToString());
        CloseBy("reveiveMilkBtn", "reveiveCityBtn");
        if (IsPassed)
            ShowCity(Completed.pass_reward.ToInt(), "collectingName", "collectingImage", "logotext2");
        else
            ShowMilkTea();
    }

    void ShowMilkTea()
    {
        this.ShowDrink(Completed.nc_reward.ToInt(), "collectingName", "collectingImage");
        Get<Text>("logotext2").SetLang("collectionUI_milkTea");
        ShowNewGrade(Completed);
    }
}
