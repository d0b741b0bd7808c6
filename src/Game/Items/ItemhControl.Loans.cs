namespace Zoqa.Items;

/// <summary>Things that the player has on loan, for some time of play.</summary>
public sealed partial class ItemhControl
{
    float sinceSecond;

    /// <summary>Lends him one of a thing, or lets him keep it for longer.</summary>
    /// <returns>False for what is his own.</returns>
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

    /// <summary>The player has it, and need not give it back.</summary>
    public bool IsHisOwn(int id) => Find(id) is { itemCount: > 0, holdTime: 0 };

    /// <summary>The time is up for one of them only: what he got meanwhile stays.</summary>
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
