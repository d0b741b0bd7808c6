namespace Zoqa.Props;

/// <summary>The props that help the player on the board.</summary>
public sealed class PropControl : ControlBase<PropControl>
{
    public ManagentCardProp managentCardProp { get; } = new();

    public ArrangeCardIProp arrangeCardIProp { get; } = new();

    /// <summary>A prop that the player owns, and that would save a dead board.</summary>
    public PropBase? Rescue => managentCardProp.IsRescue ? managentCardProp : arrangeCardIProp.IsRescue ? arrangeCardIProp : null;

    /// <summary>While a prop acts, the board is not touched.</summary>
    public bool ItemIsUsing => managentCardProp.isUsing || arrangeCardIProp.isUsing;

    /// <summary>A prop that the player lacks is offered by a pop-up.</summary>
    public bool IsOpenItemPopup { get; private set; }

    public override void OnInit() => MsgDispatcher.AddEventListener(GlobalEventType.OnEnterGame, OnEnterGame);

    public override void OnDispose()
    {
        MsgDispatcher.RemoveEventListener(GlobalEventType.OnEnterGame, OnEnterGame);
        base.OnDispose();
    }

    void OnEnterGame(object[] args) => IsOpenItemPopup = new ZoqaItemPopupControlParam().ReadConfig().isOpen;
}
