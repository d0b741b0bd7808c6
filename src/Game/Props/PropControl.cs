namespace Zoqa.Props;

/// <summary>Gives access to all props.</summary>
public sealed class PropControl : ControlBase<PropControl>
{
    public ManagentCardProp managentCardProp { get; } = new();

    public ArrangeCardIProp arrangeCardIProp { get; } = new();

    /// <summary>The props, the preferred one first. <see cref="ClearRemindUIType"/> numbers them from 1.</summary>
    public PropBase[] All => field ??= [managentCardProp, arrangeCardIProp];

    /// <summary>Whether a prop is working. Until it has finished, the player cannot move cards.</summary>
    public bool ItemIsUsing => Array.Exists(All, static prop => prop.isUsing);

    /// <summary>Returns a text that says how to get an item for free; empty if there is no way.</summary>
    public Func<int, string> WayToFree { get; set; } = static _ => "";

    /// <summary>Whether a pop-up offers a missing prop. Otherwise its button starts the short break directly.</summary>
    public bool IsOpenItemPopup { get; private set; }

    /// <summary>Returns the prop of an offer; null if the offer needs none.</summary>
    public PropBase? Find(ClearRemindUIType help) => All.ElementAtOrDefault((int)help - 1);

    public ClearRemindUIType KindOf(PropBase prop) => (ClearRemindUIType)(Array.IndexOf(All, prop) + 1);

    public override void OnInit() => MsgDispatcher.AddEventListener(GlobalEventType.OnEnterGame, OnEnterGame);

    public override void OnDispose()
    {
        MsgDispatcher.RemoveEventListener(GlobalEventType.OnEnterGame, OnEnterGame);
        base.OnDispose();
    }

    void OnEnterGame(object[] args) => IsOpenItemPopup = new ZoqaItemPopupControlParam().ReadConfig().isOpen;
}
