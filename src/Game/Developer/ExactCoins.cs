using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Developer;

/// <summary>Shows testers the exact number of coins, because the usual counter rounds large numbers.</summary>
public sealed class ExactCoins : Component
{
    protected override void OnEnable()
    {
        MsgDispatcher.AddEventListener(GlobalEventType.Item_ItemChange, Show);
        Show([]);
    }

    protected override void OnDisable() => MsgDispatcher.RemoveEventListener(GlobalEventType.Item_ItemChange, Show);

    void Show(object[] args) => GetComponent<Text>()!.Value = ItemhControl.I.GetItemCount(ItemHConst.ItemId_Gold).ToString();
}
