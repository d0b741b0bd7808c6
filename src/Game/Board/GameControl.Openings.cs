using Zoqa.Engine;
using Zoqa.Engine.Motion;

namespace Zoqa.Board;

// Shows the locked slots, and the animation when one opens.
public sealed partial class GameControl
{
    /// <summary>Seconds from the beginning of the opening animation until the lock springs open.</summary>
    public const float TimeToUnlock = 0.27f;

    /// <summary>
    /// Seconds at the beginning of the opening animation in which coins fall into the lock. They are skipped for a free slot.
    /// </summary>
    const float CoinTime = 0.26f;
    const float OpeningTime = 0.7f;

    /// <summary>The opening animation of a tray.</summary>
    public GameObject opening { get; set; } = null!;

    /// <summary>The opening animation of a seat.</summary>
    public GameObject openingSeat { get; set; } = null!;

    /// <summary>Whether the player can see a slot: it is open or on offer.</summary>
    public bool Shows(int slot) => Level.Boxes[slot].IsUnlock || (ITutorial.Current.ShowsShop && Level.IsOnOffer(slot));

    /// <summary>If the board is jammed, points at a slot that the player can afford.</summary>
    /// <returns>Whether there was such a slot.</returns>
    bool SuggestSlotIfJammed()
    {
        if (!Level.IsJammed() || Level.SlotToBuy() is not { } slot)
            return false;
        ITutorial.Current.OnJammed(slot);
        return true;
    }

    void OnOpened(int slot)
    {
        var box = boxes[slot];
        box.GameObject.SetActive(true);
        box.ShowLockState();
        mustCheck = true;
        var animation = (BoxControl.IsCommitBox(slot) ? openingSeat : opening).Clone(box.Transform);
        animation.SetActive(true);
        var skipped = box.boxInfo.Price > 0 ? 0 : CoinTime;
        if (skipped > 0)
            animation.GetComponent<Animation>()!.Play(from: skipped);
        else
            AudioControl.I.PlayAudio(AudioDefine.CoinFly);
        box.noCanAnim.Play("bounce", from: skipped);
        Tween.Call(TimeToUnlock - skipped, static () => AudioControl.I.PlayAudio(AudioDefine.unlock));
        Tween.Call(OpeningTime - skipped, animation.Destroy);
        ShowNextLock();
    }

    /// <summary>
    /// Shows the slots that have just become available: all of them after the first steps of the tutorial, or the fourth seat
    /// once the third is open.
    /// </summary>
    public void ShowNextLock()
    {
        foreach (var box in boxes.Where(box => !box.GameObject.ActiveSelf && Shows(box.index)))
        {
            box.GameObject.SetActive(true);
            box.noCanAnim.Play("appear");
        }
        MsgDispatcher.SendMessage(GlobalEventType.RefreshBoxStateShow);
    }
}
