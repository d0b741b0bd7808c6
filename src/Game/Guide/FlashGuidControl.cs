using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Templates;

namespace Zoqa.Guide;

/// <summary>Lets complete groups glitter that a customer waits for, when the player seems to have forgotten them.</summary>
public sealed class FlashGuidControl : ControlBase<FlashGuidControl>
{
    const float FlashTime = 3;

    readonly List<GameObject> cards = [];
    float time;

    static int Pause => ConfigMgr.Instance.settingConfig.remindComitCard;

    /// <summary>The board has changed: he is busy.</summary>
    public void StartTimer()
    {
        time = 0;
        foreach (var card in cards)
            card.Destroy();
        cards.Clear();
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
        var flash = BundleStore.Content.Load<Template>(AssetPath.Template("Prefabs/CardFlash"));
        foreach (var box in board.Boxes)
            if (IsForgotten(board.Level, box.boxInfo, box.index))
            {
                var card = flash.Instantiate(board.Transform);
                card.Transform.Position = box.TopCardPosition;
                cards.Add(card);
            }
    }

    static bool IsForgotten(LevelModel level, BoxInfo box, int index) =>
        !BoxControl.IsCommitBox(index) && box.RunLength >= BoardRules.GroupSize && level.OtherTargets.Any(target => target != LevelModel.Bin && level.CanMove(index, target));
}
