using System.Collections;
using Zoqa.Engine;
using Zoqa.Engine.Motion;

namespace Zoqa.Board;

/// <summary>Locked slots: which of them the player sees, and the moment when one opens.</summary>
public sealed partial class GameControl
{
    /// <summary>So many locks are there to look forward to; each that opens lets the next one come.</summary>
    const int SeenLocks = 2;

    /// <summary>When the clips let the last coin fall into the lock, and when it springs open.</summary>
    public const float LockSprings = 0.27f;
    const float CoinsAreIn = 0.26f, OpeningTime = 0.7f;

    /// <summary>Lies over a play box while it opens.</summary>
    public GameObject opening { get; set; } = null!;

    /// <summary>The same for a seat.</summary>
    public GameObject openingSeat { get; set; } = null!;

    /// <summary>Whether a slot is there for the player: an open one, or one that can be opened next.</summary>
    public bool Shows(BoxInfo slot) => !slot.isNoUseBox
        && (slot.IsUnlock || ITutorial.Current.ShowsShop && Level.Boxes.Count(other => other is { isNoUseBox: false, IsUnlock: false } && CostOf(other) < CostOf(slot)) < SeenLocks);

    /// <summary>In coins, or in whatever else opens the slots of this level.</summary>
    static long CostOf(BoxInfo slot) => slot.IsForSale ? slot.Price : slot.unlockParam;

    void OnOpened(int slot)
    {
        var (box, over) = (boxes[slot], BoxControl.IsCommitBox(slot) ? openingSeat : opening);
        box.GameObject.SetActive(true);
        box.ShowLockState();
        mustCheck = true;
        var shown = over.Clone(box.Transform);
        shown.SetActive(true);
        var begin = box.boxInfo.Price > 0 ? 0 : CoinsAreIn;
        if (begin > 0)
            shown.GetComponent<Animation>()!.Play(from: begin);
        else
            AudioControl.I.PlayAudio(AudioDefine.CoinFly);
        box.noCanAnim.Play("bounce", from: begin);
        Tween.Call(LockSprings - begin, static () => AudioControl.I.PlayAudio(AudioDefine.unlock));
        Tween.Call(OpeningTime - begin, shown.Destroy);
        ShowNextLock(OpeningTime - begin);
    }

    /// <summary>What can be opened next appears.</summary>
    public void ShowNextLock(float pause = 0) => StartRoutine(Appear(pause));

    IEnumerator Appear(float pause)
    {
        yield return Wait.Seconds(pause);
        foreach (var box in boxes)
            if (!box.GameObject.ActiveSelf && Shows(box.boxInfo))
            {
                box.GameObject.SetActive(true);
                box.noCanAnim.Play("appear");
            }
        MsgDispatcher.SendMessage(GlobalEventType.RefreshBoxStateShow);
    }
}
