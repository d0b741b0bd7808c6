using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

// The grade, the road to the next city, and the reward for the next grade.
public partial class NewMainLevelPlayUI
{
    const float FillTime = 0.1f;

    /// <summary>
    /// Opacity of the experience bar in a city that the player only visits, because orders do not fill the bar there.
    /// </summary>
    const float VisitAlpha = 0.55f;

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
        exp = Get<Image>("exp");
        rewardImg = Get<Image>("rewardImg");
        gradeBar = Get("appGradePos").GetOrAddComponent<CanvasGroup>();
        gradeText = Get<Text>("gradeText");
        expText = Get<Text>("expText");
        road.InstantiateNoNewItem(Get("cityRoad"));
        Get<Button>("gradeTip").AddClick(ExplainGrade);
    }

    /// <summary>
    /// The grade at which the player leaves for the next city, and the key of the text for it; null if the player is not
    /// travelling.
    /// </summary>
    protected virtual (string Text, int Grade)? Aim
    {
        get
        {
            if (Level != LevelControl.I.Main || !Level.IsTravelling)
                return null;
            var player = CharacterInfoControl.I;
            var end = CharacterInfoControl.EndOfCity(player.ChaLevel);
            // Slots are lost in the next city, so the text in the last grade advises to save coins. Before that, a new slot is still
            // worth its price.
            return (player.IsLeavingSoon && player.ChaGrade + 1 >= end ? "mainPlayUI_lastGrade" : AimTextKey, end);
        }
    }

    /// <summary>Key of the text that says at which grade the player leaves the city, or completes the last one.</summary>
    static string AimTextKey => CharacterInfoControl.I.IsInLastCity ? "mainPlayUI_roadEnd" : "mainPlayUI_cityTip";

    /// <summary>Shows below the experience bar at which grade the player leaves the city.</summary>
    void ShowAim()
    {
        if (Level.IsEnding)
            return;
        Get("aim").SetActive(Aim != null);
        if (Aim is (var text, var grade))
            Get<Text>("cityTipTex").SetLang(text, grade);
    }

    /// <summary>Shows what the next grade brings.</summary>
    protected virtual void ExplainGrade() => road.ExplainGrade(Level.Bar.Grade + 1);

    /// <summary>Fills the experience bar after an order. A full bar waits there until the next grade begins.</summary>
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
        gradeBar.Alpha = Level == LevelControl.I.Main && !Level.IsTravelling && bar.Reward != "" ? VisitAlpha : 1;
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
