using Zoqa.Engine;
using Zoqa.Engine.Motion;

namespace Zoqa.Board;

/// <summary>Locked slots: whether the player sees them, and the moment when one opens.</summary>
public sealed partial class GameControl
{
    /// <summary>When the clips let the last coin fall into the lock, and when it springs open.</summary>
    public const float LockSprings = 0.27f;
    const float CoinsAreIn = 0.26f, OpeningTime = 0.7f;

    /// <summary>Lies over a play box while it opens.</summary>
    public GameObject opening { get; set; } = null!;

    /// <summary>The same for a seat.</summary>
    public GameObject openingSeat { get; set; } = null!;

    /// <summary>Whether a slot is there for the player.</summary>
    public bool Shows(int slot) => Level.Boxes[slot].IsUnlock || (ITutorial.Current.ShowsShop && Level.IsOnOffer(slot));

    /// <summary>Where the cards lead no further, one more slot does.</summary>
    /// <returns>Whether the player can open one.</returns>
    bool PointAtWayOut()
    {
        if (!Level.IsJammed() || Level.ToBuy() is not { } slot)
            return false;
        ITutorial.Current.OnJammed(slot);
        return true;
    }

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
        ShowNextLock();
    }

    /// <summary>What can be opened from now on comes up: everything after the first steps, and the place of a fourth customer with that of the third.</summary>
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
