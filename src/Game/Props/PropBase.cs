namespace Zoqa.Props;

/// <summary>
/// A help that acts on the whole board. What it does is decided and saved at once; the board on the screen follows.
/// Who uses it counts and pays.
/// </summary>
public abstract class PropBase
{
    /// <summary>Its cards still fly.</summary>
    public abstract bool isUsing { get; }

    /// <summary>Its number in the stock.</summary>
    public abstract int Item { get; }

    public abstract bool IsUnlocked { get; }

    /// <summary>The player has one, and on a board where nothing else is left to do it would bring something.</summary>
    public bool IsRescue => IsUnlocked && ItemhControl.I.GetItemCount(Item) > 0 && HasTarget && Level.GoesOn(Result);

    protected static LevelModel Level => LevelModelChangeCtrl.I.Current;

    protected abstract bool HasTarget { get; }

    /// <summary>The cards of the open play boxes as it would leave them.</summary>
    protected abstract List<List<int>> Result { get; }

    /// <summary>The open play boxes with their numbers.</summary>
    protected static IEnumerable<(int Index, BoxInfo Box)> PlayBoxes =>
        Level.Boxes.Take(BoxControl.FirstcommitBoxIndex).Index().Where(static box => box.Item.IsUnlock);

    /// <summary>Whether the prop can act now.</summary>
    /// <param name="noTarget">The board is ready, but there is nothing for the prop to do.</param>
    /// <param name="notify">The player wants to use it, so no other help is offered.</param>
    public bool CheckCanUse(out bool noTarget, bool notify = true)
    {
        if (notify)
            DeleteCarControl.I.StopCheckClearRemindUI(false);
        var isReady = GameControl.I?.CheckCanUseProp() ?? true;
        noTarget = isReady && !HasTarget;
        return isReady && !noTarget;
    }

    public abstract void Use();
}
