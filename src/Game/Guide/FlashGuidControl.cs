namespace Zoqa.Guide;

/// <summary>Lets complete groups glitter that a customer waits for, when the player seems to have forgotten them.</summary>
public sealed class FlashGuidControl : ControlBase<FlashGuidControl>
{
    const int CardFlash = 1;
    const float FlashTime = 3;

    readonly List<int> flashes = [];
    float time;

    static EffectModule Effects => GameFrameEntry.GetModule<EffectModule>();

    static int Pause => ConfigMgr.Instance.settingConfig.remindComitCard;

    /// <summary>The board has changed: he is busy.</summary>
    public void StartTimer()
    {
        time = 0;
        flashes.ForEach(Effects.Close);
        flashes.Clear();
    }

    public override void Updata(float elapsed, float realElapsed)
    {
        if (GameControl.I is not { curSelectBoxIndex: < 0 } board || !BoxControl.I.IsOpenUpCardTip || !board.CheckCanUseProp() || ITutorial.Current.LeadsPlayer)
        {
            StartTimer();
            return;
        }
        var wasWaiting = time < Pause;
        time += elapsed;
        if (time >= Pause + FlashTime)
            StartTimer();
        else if (wasWaiting && time >= Pause)
            Flash(board);
    }

    void Flash(GameControl board)
    {
        foreach (var box in board.Boxes)
            if (IsForgotten(board.Level, box.boxInfo, box.index))
                flashes.Add(Effects.Show(CardFlash, board.Transform.InverseTransformPoint(box.TopCardPosition), parent: board.Transform, sortingOrder: EffectModule.Unsorted));
    }

    static bool IsForgotten(LevelModel level, BoxInfo box, int index) =>
        !BoxControl.IsCommitBox(index) && box.RunLength >= BoardRules.GroupSize && level.OtherTargets.Any(target => target != LevelModel.Bin && level.CanMove(index, target));
}
