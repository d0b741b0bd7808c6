namespace Zoqa.Props;

/// <summary>The props that help the player on the board.</summary>
public sealed class PropControl : ControlBase<PropControl>
{
    public ManagentCardProp managentCardProp { get; } = new();

    public ArrangeCardIProp arrangeCardIProp { get; } = new();

    /// <summary>In the order in which they are thought of. <see cref="ClearRemindUIType"/> numbers them from 1.</summary>
    public PropBase[] All => field ??= [managentCardProp, arrangeCardIProp];

    /// <summary>While a prop acts, the board is not touched.</summary>
    public bool ItemIsUsing => Array.Exists(All, static prop => prop.isUsing);

    /// <summary>Tells the way to an item that the player can have for nothing; empty when there is none.</summary>
    public Func<int, string> WayToFree { get; set; } = static _ => "";

    /// <summary>A prop that the player lacks is offered by a pop-up.</summary>
    public bool IsOpenItemPopup { get; private set; }

    /// <summary>Null for the help without a prop.</summary>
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
