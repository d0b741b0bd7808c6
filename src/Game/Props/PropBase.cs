namespace Zoqa.Props;

/// <summary>
/// A help that acts on the whole board. What it does is decided and saved at once; the board on the screen follows.
/// </summary>
public abstract class PropBase
{
    /// <summary>Its cards still fly.</summary>
    public abstract bool isUsing { get; }

    /// <summary>Its number in the stock.</summary>
    public abstract int Item { get; }

    public abstract PropTexts Texts { get; }

    /// <summary>Its button beside the board, by its name in the templates.</summary>
    public abstract string Button { get; }

    /// <summary>Its picture in <see cref="MainMenu.clearRemindUI"/>.</summary>
    public abstract string Picture { get; }

    /// <summary>Where a short break brings some: at its button, and when it is offered on a stuck board.</summary>
    public abstract int VideoPlace { get; }

    /// <inheritdoc cref="VideoPlace"/>
    public virtual int OfferPlace => VideoPlace;

    public virtual bool IsUnlocked { get => CharacterInfoControl.I.ChaGrade >= UnlockGrade; set { } }

    public virtual int UnlockGrade => 0;

    public long Count => ItemhControl.I.GetItemCount(Item);

    /// <summary>There is something for it to do on the board.</summary>
    public bool HasWork => HasTarget(Level);

    /// <summary>Tells somebody in the shop the way to one that he can have for nothing; empty when there is none, and where the way is another.</summary>
    public string WayToFree => Level == LevelControl.I.Main ? PropControl.I.WayToFree(Item) : "";

    /// <summary>The board is ready, and there is something for it to do.</summary>
    public bool CanHelp => CheckCanUse(out _, notify: false);

    /// <summary>The level that is played: there it is used.</summary>
    protected static LevelModel Level => LevelModelChangeCtrl.I.Current;

    /// <summary>Whether the prop can act now.</summary>
    /// <param name="noTarget">The board is ready, but there is nothing for the prop to do.</param>
    /// <param name="notify">The player wants to use it, so no other help is offered.</param>
    public bool CheckCanUse(out bool noTarget, bool notify = true)
    {
        if (notify)
            DeleteCarControl.I.StopCheckClearRemindUI(false);
        var isReady = GameControl.I?.CheckCanUseProp() ?? true;
        noTarget = isReady && !HasWork;
        return isReady && !noTarget;
    }

    /// <summary>Whether the prop can act now. Where there is nothing to do it says so.</summary>
    public bool CanAct()
    {
        var canUse = CheckCanUse(out var hasNoTarget);
        if (hasNoTarget)
            ILevelScreen.Current.ShowTip(Texts.NoTarget);
        return canUse;
    }

    /// <summary>Acts. Who lets it do so counts and pays.</summary>
    public abstract void Use();

    /// <summary>Uses one that the player owns.</summary>
    public void Spend()
    {
        if (Treat())
            ItemhControl.I.CostItem(Item, 1);
    }

    /// <summary>Gives what a break at the prop's own button pays for: one acts at once when it can, others are kept.</summary>
    public void Grant() => Keep(ConfigMgr.Instance.settingConfig.VideoAddPropNum - (Treat() ? 1 : 0));

    /// <summary>Acts for a break that was offered. Only where there is nothing to do the player keeps what he has paid for.</summary>
    public void Help()
    {
        if (!Treat())
            Keep(ConfigMgr.Instance.settingConfig.VideoAddPropNum);
    }

    protected abstract bool HasTarget(LevelModel level);

    void Keep(int count)
    {
        if (count > 0)
            ItemhControl.I.AddItem(Item, count);
    }

    /// <summary>Acts once for nothing, or says why it cannot.</summary>
    bool Treat()
    {
        if (!CanAct())
            return false;
        Use();
        Level.OnUsed(Item);
        ITutorial.Current.OnAction(BoardAction.UseProp);
        return true;
    }
}
