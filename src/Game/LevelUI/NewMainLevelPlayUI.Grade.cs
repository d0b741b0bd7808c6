using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>The grade, the way to the next one, and what it will bring.</summary>
public partial class NewMainLevelPlayUI
{
    const float FillTime = 0.1f;

    /// <summary>How pale the bar is where orders do not fill it.</summary>
    const float Waiting = 0.55f;

    readonly CityRoad road = new();
    Image exp = null!, rewardImg = null!;
    CanvasGroup gradeBar = null!;
    Text gradeText = null!, expText = null!;
    Tween expTween;

    float Fill
    {
        get => exp.FillAmount;
        set
        {
            exp.FillAmount = value;
            if (Level == LevelControl.I.Main && LevelControl.I.IsPassAllLevel)
                expText.SetLang("collectionUI_cities", CharacterInfoControl.I.ChaLevel);
            else
                expText.Value = $"{(int)(value * 100)}%";
        }
    }

    void FindGrade()
    {
        (exp, rewardImg, gradeBar) = (Get<Image>("exp"), Get<Image>("rewardImg"), Get("appGradePos").GetOrAddComponent<CanvasGroup>());
        (gradeText, expText) = (Get<Text>("gradeText"), Get<Text>("expText"));
        road.InstantiateNoNewItem(Get("cityRoad"));
        Get<Button>("gradeTip").AddClick(ExplainGrade);
    }

    /// <summary>The grade with which the way goes on, and the key of the words for it; null for who is not on his way.</summary>
    protected virtual (string Text, int Grade)? Aim
    {
        get
        {
            if (Level != LevelControl.I.Main || !Level.IsTravelling)
                return null;
            // The next city has trays of its own, and this is when coins still go into those of this one.
            return (CharacterInfoControl.I.IsLeavingSoon ? "mainPlayUI_lastGrade" : WayOnText, CharacterInfoControl.EndOfCity(CharacterInfoControl.I.ChaLevel));
        }
    }

    /// <summary>From the last city nobody travels on.</summary>
    static string WayOnText => CharacterInfoControl.I.IsInLastCity ? "mainPlayUI_roadEnd" : "mainPlayUI_cityTip";

    /// <summary>Under the bar.</summary>
    void ShowAim()
    {
        if (Level.IsEnding)
            return;
        Get("aim").SetActive(Aim != null);
        if (Aim is (var text, var grade))
            Get<Text>("cityTipTex").SetLang(text, grade);
    }

    /// <summary>Says what the next grade brings.</summary>
    protected virtual void ExplainGrade() => road.ExplainGrade(Level.Bar.Grade + 1);

    /// <summary>An order brought experience: the bar fills. A full one begins anew with the next grade.</summary>
    protected virtual void FreshGrandeUI(object[] args)
    {
        var fill = (float)args[0];
        expTween.Kill(complete: true);
        expTween = Tween.To(this, static hud => hud.Fill, static (hud, fill) => hud.Fill = fill, Math.Min(fill, 1), FillTime);
    }

    protected virtual void RefreshGradeDisplay(object[] args)
    {
        road.Refresh();
        var bar = Level.Bar;
        gradeText.Value = bar.Grade.ToString();
        expTween.Kill();
        Fill = bar.Fill;
        gradeBar.Alpha = Level == LevelControl.I.Main && !Level.IsTravelling && bar.Reward != "" ? Waiting : 1;
        ShowAim();
        Get("gradeTip").SetActive(bar.Reward != "");
        rewardImg.GameObject.SetActive(bar.Reward != "");
        Get("allDone").SetActive(bar.Reward == "");
        if (bar.Reward == "")
            return;
        if (bar.RewardAtlas == "")
            rewardImg.ShowDrink(bar.Reward);
        else
            rewardImg.SetSpriteNew(bar.Reward, bar.RewardAtlas);
    }
}
