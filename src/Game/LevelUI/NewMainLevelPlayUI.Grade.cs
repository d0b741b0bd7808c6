using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>The grade, the way to the next one, and what it will bring.</summary>
public partial class NewMainLevelPlayUI
{
    const float FillTime = 0.1f;

    Image exp = null!, rewardImg = null!;
    Text gradeText = null!, expText = null!;
    Tween expTween;

    float Fill
    {
        get => exp.FillAmount;
        set
        {
            exp.FillAmount = value;
            expText.Value = $"{(int)(value * 100)}%";
        }
    }

    void FindGrade()
    {
        (exp, rewardImg) = (Get<Image>("exp"), Get<Image>("rewardImg"));
        (gradeText, expText) = (Get<Text>("gradeText"), Get<Text>("expText"));
    }

    /// <summary>An order brought experience: the bar fills. A full one is a new grade.</summary>
    protected virtual void FreshGrandeUI(object[] args)
    {
        var fill = (float)args[0];
        expTween.Kill(complete: true);
        expTween = Tween.To(this, static hud => hud.Fill, static (hud, fill) => hud.Fill = fill, Math.Min(fill, 1), FillTime);
        if (fill >= 1)
            expTween.OnComplete(static () => MsgDispatcher.SendMessage(GlobalEventType.OnGradeChange));
    }

    protected virtual void RefreshGradeDisplay(object[] args)
    {
        var bar = Level.Bar;
        gradeText.Value = bar.Grade.ToString();
        Fill = bar.Fill;
        rewardImg.GameObject.SetActive(bar.Reward != "");
        Get("allDone").SetActive(bar.Reward == "");
        if (bar.Reward == "")
            return;
        if (bar.RewardAtlas == "")
            rewardImg.SetTexturesSprite("MilkTeaRes/" + bar.Reward);
        else
            rewardImg.SetSpriteNew(bar.Reward, bar.RewardAtlas);
    }
}
