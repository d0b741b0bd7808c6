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

    /// <summary>From tray to tray, and how long a row takes to make room for one more.</summary>
    const float TrayWidth = 1.86f, RoomTime = 0.3f;

    /// <summary>Who can open one more slot may be reaching for it: for so long it does not move away under his finger.</summary>
    const float TimeToReach = 2;

    /// <summary>Lies over a play box while it opens.</summary>
    public GameObject opening { get; set; } = null!;

    /// <summary>The same for a seat.</summary>
    public GameObject openingSeat { get; set; } = null!;

    /// <summary>Whether a slot is there for the player: an open one, or one that can be opened next.</summary>
    public bool Shows(int slot) => Level.Boxes[slot].IsUnlock
        || (ITutorial.Current.ShowsShop && Level.IsOnOffer(slot) && Level.Boxes.Where((other, place) => Level.IsOnOffer(place) && CostOf(other) < CostOf(Level.Boxes[slot])).Count() < SeenLocks);

    /// <summary>In coins, or in whatever else opens the slots of this level. What waits for another visit comes last.</summary>
    static long CostOf(BoxInfo slot) => slot.boxUnlockState == BoxUnlockState.PassUnlock ? long.MaxValue : slot.IsForSale ? slot.Price : slot.unlockParam;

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
        if (boxes.Exists(static box => box.GameObject.ActiveSelf && box.affordable.GameObject.ActiveSelf))
            yield return Wait.Seconds(TimeToReach);
        var next = boxes.FindAll(box => !box.GameObject.ActiveSelf && Shows(box.index));
        foreach (var box in next)
        {
            box.GameObject.SetActive(true);
            box.noCanAnim.Play("appear");
        }
        StandInTheMiddle(next.Contains);
        yield return Wait.Seconds(RoomTime);
        MsgDispatcher.SendMessage(GlobalEventType.RefreshBoxStateShow);
    }

    /// <summary>However many trays of a row are there yet.</summary>
    /// <param name="isNew">They are in their places at once; the others move aside.</param>
    void StandInTheMiddle(Predicate<Box> isNew)
    {
        foreach (var row in boxes.Take(BoxControl.FirstcommitBoxIndex).Chunk(BoxControl.BoxesPerRow))
        {
            var seen = Array.FindAll(row, static box => box.GameObject.ActiveSelf);
            for (var i = 0; i < seen.Length; i++)
            {
                Tween.KillAll(seen[i].Transform);
                var place = seen[i].Transform.LocalPosition with { X = (i - (seen.Length - 1) / 2f) * TrayWidth };
                if (isNew(seen[i]))
                    seen[i].Transform.LocalPosition = place;
                else if (seen[i].Transform.LocalPosition != place)
                    seen[i].Transform.LocalMoveTo(place, RoomTime).Eased(Ease.OutCubic);
            }
        }
    }
}
