namespace Zoqa.Items;

/// <summary>The player's coins, props and other things, by their numbers.</summary>
public sealed class ItemhControl : ControlBase<ItemhControl>
{
    ItemManager manager = new();

    public override void OnInit() => manager = DataManagerPool.Instance.GetModel<ItemManager>() ?? manager;

    public long GetItemCount(int id) => Find(id)?.itemCount ?? 0;

    public void AddItem(int id, long count)
    {
        if (Find(id) is { } item)
            item.itemCount += count;
        else
            manager.data.itemUserDatas.Add(new() { itemId = id, itemCount = count });
        manager.Save();
        MsgDispatcher.SendMessage(GlobalEventType.Item_ItemChange, id, count);
    }

    /// <summary>Takes as many as there are, at most.</summary>
    public void CostItem(int id, long count) => AddItem(id, -Math.Min(count, GetItemCount(id)));

    ItemUserData? Find(int id) => manager.data.itemUserDatas.Find(item => item.itemId == id);
}
