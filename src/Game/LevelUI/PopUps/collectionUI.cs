using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>A grade has brought a drink, or another city.</summary>
public sealed class collectionUI : GradeRewardUI
{
    enum State { MilkTea, City }

    /// <summary>What is said of the next city; they take turns.</summary>
    const int Outlooks = 4;

    const float TimeToJoy = 0.4f, JoyTime = 0.3f;

    protected override bool IsPassed => Completed is { pass_reward: not "" };

    GradesConfig Completed => GetArg<GradesConfig>()!;

    protected override void Awake()
    {
        base.Awake();
        Get<StateComponent>("bg").SetState((IsPassed ? State.City : State.MilkTea).ToString());
        CloseBy("reveiveMilkBtn", "reveiveCityBtn");
        if (IsPassed)
            ShowNextCity();
        else
            ShowMilkTea();
    }

    void ShowNextCity()
    {
        ShowCity(Completed.pass_reward.ToInt(), "collectingName", "collectingImage", "logotext2");
        Get("coins").SetActive(Completed.Coins > 0);
        Get<Text>("coins").Value = "+" + Completed.Coins.ToBigNumExtension();
        Get("cards").SetActive(!LevelControl.I.IsPassAllLevel);
        Get<Text>("cards").SetLang($"collectionUI_cards{Completed.pass_reward.ToInt() % Outlooks}", Tables.settingConfig.addFoolTimerOver);
        var joy = Get("joy").Transform;
        for (var i = 0; i < joy.ChildCount; i++)
        {
            joy.GetChild(i).LocalScale = default;
            joy.GetChild(i).ScaleTo(1, JoyTime).Eased(Ease.OutBack).Delayed(TimeToJoy + i * JoyTime).Unscaled()
                .OnStart(static () => AudioControl.I.PlayAudio(AudioDefine.star));
        }
    }

    void ShowMilkTea()
    {
        this.ShowDrink(Completed.nc_reward.ToInt(), "collectingName", "collectingImage");
        Get<Text>("logotext2").SetLang("collectionUI_milkTea");
        ShowNewGrade(Completed);
    }
}
