using System.Numerics;
using Zoqa.Engine;

namespace Zoqa.Board;

/// <summary>The customers at the counter, one behind each open seat.</summary>
public sealed class CustomerRow : Component
{
    readonly List<CharacterMono> customers = [];

    /// <summary>All customers are copies of it.</summary>
    public CharacterMono customer { get; set; } = null!;

    /// <summary>They come from here and leave to here, or on the other side of the counter.</summary>
    public Transform characterCreator { get; set; } = null!;

    /// <summary>The places at the counter, one a seat.</summary>
    public Transform characters { get; set; } = null!;

    protected override void OnEnable()
    {
        MsgDispatcher.AddEventListener(GlobalEventType.StartNextOrderRefresh, OnNextOrder);
        BoxControl.I.Opened += OnOpened;
    }

    protected override void OnDisable()
    {
        MsgDispatcher.RemoveEventListener(GlobalEventType.StartNextOrderRefresh, OnNextOrder);
        BoxControl.I.Opened -= OnOpened;
    }

    /// <summary>All come anew.</summary>
    public void Build()
    {
        foreach (var gone in customers)
            gone.GameObject.Destroy();
        customers.Clear();
        for (var slot = 0; slot < GameControl.I!.Level.Seats; slot++)
            if (GameControl.I!.Level.Boxes[BoxControl.BoxOfOrder(slot)].IsUnlock)
                Invite(slot);
    }

    /// <summary>For a display that opens when the first customers have ordered already.</summary>
    public void RepeatOrders()
    {
        foreach (var customer in customers)
            customer.RepeatOrder();
    }

    /// <summary>The customer of a seat got an ingredient, or the last one.</summary>
    public void HasComitCard(int slot, bool orderDone) => At(slot)?.HasComitCard(orderDone);

    public CharacterMono? At(int slot) => customers.Find(customer => customer.index == slot);

    /// <summary>The nearer end of the counter, from the middle either; null while somebody walks there.</summary>
    public Vector3? FreeDoor(float seat)
    {
        var left = characterCreator.Position;
        var right = left with { X = -left.X };
        return seat <= 0 && IsFree(left) ? left : seat >= 0 && IsFree(right) ? right : null;
    }

    bool IsFree(Vector3 door)
    {
        foreach (var customer in customers)
            if (customer.Door == door)
                return false;
        return true;
    }

    void Invite(int slot, float pause = 0)
    {
        var guest = customer.GameObject.Clone(characters.GetChild(slot)).GetComponent<CharacterMono>()!;
        guest.Transform.Position = characterCreator.Position;
        guest.GameObject.SetActive(true);
        guest.SetData(slot, GameControl.I!.Level.CharacterAt(slot));
        customers.Add(guest);
        guest.DOEnter(pause);
    }

    void OnOpened(int box)
    {
        if (BoxControl.IsCommitBox(box))
            Invite(BoxControl.OrderOfBox(box), GameControl.LockSprings);
    }

    void OnNextOrder(object[] args) => At((int)args[0])?.DOExit();
}
