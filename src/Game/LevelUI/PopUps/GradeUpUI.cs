using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>A new grade that pays coins: the badge comes down from its bar and turns. Nobody has to tap, and the player plays on.</summary>
public sealed class GradeUpUI : BaseUI
{
    const float BadgeTurns = 0.4f;

    public GradeUpUI() => (UINode, OpenSound, CloseSound) = (EUINode.UITip, 0, 0);

    public override void Refresh()
    {
        var grade = GetArg<GradesConfig>()!;
        this.ShowGrade(grade);
        Get<Text>("amount").Value = "+" + grade.Coins.ToBigNumExtension();
        Get<Animation>("moment").Ended += _ => CloseSelf();
        Tween.Call(BadgeTurns, static () => AudioControl.I.PlayAudio(AudioDefine.rewardmedium)).Unscaled();
    }

    protected override void CloseBefore()
    {
        base.CloseBefore();
        MainLevelPlayUICtrl.I.CountCoins();
        MainLevelPlayUICtrl.I.AfterGradeReward(false);
        MainLevelPlayUICtrl.I.mainPlayUI?.OfferMoreCoins(GetArg<GradesConfig>()!.Coins);
    }
}
