using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Developer;

/// <summary>Counters round large numbers; testers see here how many coins there are.</summary>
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
