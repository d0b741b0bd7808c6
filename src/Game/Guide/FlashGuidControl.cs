namespace Zoqa.Guide;

/// <summary>Makes complete groups on the board glitter if the player has not used them for a while.</summary>
public sealed class FlashGuidControl : ControlBase<FlashGuidControl>
{
    const int CardFlash = 1;
    const float FlashTime = 3;

    readonly List<int> flashes = [];
    float time;

    static EffectModule Effects => GameFrameEntry.GetModule<EffectModule>();

    static int Pause => Settings.remindComitCard;

    public override void OnInit() => MsgDispatcher.AddEventListener(GlobalEventType.LevelBegun, OnLevelBegun);

    public override void OnDispose()
    {
        MsgDispatcher.RemoveEventListener(GlobalEventType.LevelBegun, OnLevelBegun);
        base.OnDispose();
    }

    /// <summary>Stops the glitter and waits again. Called when the board has got other cards.</summary>
    public void StartTimer()
    {
        time = 0;
        flashes.ForEach(Effects.Close);
        flashes.Clear();
    }

    public override void Updata(float elapsed, float realElapsed)
    {
        if (GameControl.I is not { GameObject.ActiveInHierarchy: true } board)
            return;
        var wasWaiting = time < Pause;
        time += elapsed;
        if (time >= Pause + FlashTime)
            StartTimer();
        else if (wasWaiting && time >= Pause)
            Flash(board);
    }

    /// <summary>Adds the effect to the top card of each complete group, so that it moves with the card.</summary>
    void Flash(GameControl board)
    {
        foreach (var box in board.Boxes)
            if (!BoxControl.IsCommitBox(box.index) && box.boxInfo is { IsUnlock: true, RunLength: >= BoardRules.GroupSize } && box.IsAtRest)
                flashes.Add(Effects.Show(CardFlash, parent: box.cards[^1].Transform, sortingOrder: EffectModule.Unsorted));
    }

    void OnLevelBegun(object[] args) => StartTimer();
}
