namespace Zoqa.Items;

// Items that are lent to the player for some time of play.
public sealed partial class ItemhControl
{
    float sinceSecond;

    /// <summary>Lends an item to the player, or sets a new time if it is already lent.</summary>
    /// <returns>False if the player owns the item.</returns>
    public bool HoldItem(int id, int seconds)
    {
        var isLent = Find(id) is { holdTime: > 0 };
        if (seconds < 1 || (!isLent && GetItemCount(id) > 0))
            return false;
        if (!isLent)
            Change([new(id, 1)]);
        manager.Save(ref Find(id)!.holdTime, seconds);
        return true;
    }

    /// <summary>Whether the player owns an item, and has not just borrowed it.</summary>
    public bool IsOwned(int id) => Find(id) is { itemCount: > 0, holdTime: 0 };

    // Takes back only the lent item when its time is up. The player keeps those of the same kind that they got in the meantime.
    public override void Updata(float elapsed, float realElapsed)
    {
        if ((sinceSecond += elapsed) < 1)
            return;
        sinceSecond -= 1;
        var items = manager.data.itemUserDatas;
        for (var i = 0; i < items.Count; i++)
        {
            if (items[i] is not { holdTime: > 0 } lent)
                continue;
            manager.Save(ref lent.holdTime, lent.holdTime - 1);
            if (lent.holdTime == 0)
                Change([new(lent.itemId, -1)]);
        }
    }
}
