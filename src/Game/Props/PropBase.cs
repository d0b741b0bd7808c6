namespace Zoqa.Props;

/// <summary>
/// A prop, which helps the player with the whole board. Its effect is saved immediately; the board plays the animation
/// afterwards.
/// </summary>
public abstract class PropBase
{
    /// <summary>Whether the prop's animation is still running.</summary>
    public abstract bool isUsing { get; }

    /// <summary>The prop's item number.</summary>
    public abstract int Item { get; }

    public abstract PropTexts Texts { get; }

    /// <summary>Name of the prop's button beside the board, in the templates.</summary>
    public abstract string Button { get; }

    /// <summary>Name of the prop's picture in <see cref="MainMenu.clearRemindUI"/>.</summary>
    public abstract string Picture { get; }

    /// <summary>Number of the short break that the prop's own button offers, in the table of videos.</summary>
    public abstract int VideoPlace { get; }

    /// <summary>Number of the short break that is offered with the prop on a stuck board, in the table of videos.</summary>
    public virtual int OfferPlace => VideoPlace;

    /// <summary>
    /// Whether the player has unlocked the prop. A prop that is presented to the player when it is unlocked has to save this.
    /// </summary>
    public virtual bool IsUnlocked { get => CharacterInfoControl.I.ChaGrade >= UnlockGrade; set { } }

    /// <summary>The grade that unlocks the prop; 0 if it is available from the beginning.</summary>
    public virtual int UnlockGrade => 0;

    public long Count => ItemhControl.I.GetItemCount(Item);

    /// <summary>Whether the prop would change anything on the board.</summary>
    public bool HasEffect => HasTarget(Level);

    /// <summary>Text that says how to get the prop for free; empty if there is no way, and always in levels of events.</summary>
    public string WayToFree => Level == LevelControl.I.Main ? PropControl.I.WayToFree(Item) : "";

    /// <summary>Whether the board is ready and the prop would change anything.</summary>
    public bool CanUse => CheckCanUse(out _, notify: false);

    /// <summary>The current level.</summary>
    protected static LevelModel Level => LevelModelChangeCtrl.I.Current;

    /// <summary>Whether the prop can be used now.</summary>
    /// <param name="noTarget">Whether the board is ready, but the prop would change nothing.</param>
    /// <param name="notify">Whether the player is about to use it. Other offers of help are cancelled then.</param>
    public bool CheckCanUse(out bool noTarget, bool notify = true)
    {
        if (notify)
            DeleteCarControl.I.StopCheckClearRemindUI(false);
        var isReady = GameControl.I?.CheckCanUseProp() ?? true;
        noTarget = isReady && !HasEffect;
        return isReady && !noTarget;
    }

    /// <summary>Whether the prop can be used now. Tells the player if it would change nothing.</summary>
    public bool CheckCanUseWithTip()
    {
        var canUse = CheckCanUse(out var hasNoTarget);
        if (hasNoTarget)
            ILevelScreen.Current.ShowTip(Texts.NoTarget);
        return canUse;
    }

    /// <summary>Uses the prop. The caller has to report it, and to take it from the player.</summary>
    public abstract void Use();

    /// <summary>Uses a prop that the player owns.</summary>
    public void UseOwned()
    {
        if (TryUse())
            ItemhControl.I.CostItem(Item, 1);
    }

    /// <summary>
    /// Called after a short break that was offered by the prop's own button. Gives the player the props, and uses one of them
    /// immediately if possible.
    /// </summary>
    public void ReceiveAndUse() => AddToStock(Settings.VideoAddPropNum - (TryUse() ? 1 : 0));

    /// <summary>
    /// Called after a short break that was offered on a stuck board. Uses the prop. If it cannot be used now, the player keeps
    /// the props for later.
    /// </summary>
    public void UseOrReceive()
    {
        if (!TryUse())
            AddToStock(Settings.VideoAddPropNum);
    }

    /// <summary>Whether the prop would change anything in a level.</summary>
    protected abstract bool HasTarget(LevelModel level);

    void AddToStock(int count)
    {
        if (count > 0)
            ItemhControl.I.AddItem(Item, count);
    }

    /// <summary>Uses the prop without taking it from the player. Tells the player if it would change nothing.</summary>
    bool TryUse()
    {
        if (!CheckCanUseWithTip())
            return false;
        Use();
        Level.OnPropUsed(Item);
        ITutorial.Current.OnAction(BoardAction.UseProp);
        return true;
    }
}
