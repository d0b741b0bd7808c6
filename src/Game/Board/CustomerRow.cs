using System.Numerics;
using Zoqa.Engine;

namespace Zoqa.Board;

/// <summary>The guests at the counter, one behind each open seat.</summary>
public sealed class CustomerRow : Component
{
    readonly List<CharacterMono> guests = [];

    /// <summary>The template for all guests.</summary>
    public CharacterMono customer { get; set; } = null!;

    /// <summary>
    /// The left end of the counter, where guests enter and leave. The right end is at the same distance from the centre.
    /// </summary>
    public Transform characterCreator { get; set; } = null!;

    /// <summary>The parent of the positions at the counter, one for each seat.</summary>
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

    /// <summary>Removes all guests, and lets one enter for each open seat.</summary>
    public void Build()
    {
        foreach (var gone in guests)
            gone.GameObject.Destroy();
        guests.Clear();
        for (var slot = 0; slot < GameControl.I!.Level.Seats; slot++)
            if (GameControl.I!.Level.Boxes[BoxControl.BoxOfOrder(slot)].IsUnlock)
                Invite(slot);
    }

    /// <summary>Sends the messages about all orders again, for a screen that opens after the first guests have ordered.</summary>
    public void RepeatOrders()
    {
        foreach (var guest in guests)
            guest.RepeatOrder();
    }

    /// <summary>Plays the reaction of the guest at a seat to an ingredient, or to the last one of the order.</summary>
    public void HasComitCard(int slot, bool orderDone) => At(slot)?.HasComitCard(orderDone);

    public CharacterMono? At(int slot) => guests.Find(guest => guest.index == slot);

    /// <summary>
    /// Returns the end of the counter that is nearer to a seat, or either one for a seat in the middle; null while another guest
    /// walks there.
    /// </summary>
    /// <param name="seat">The horizontal position of the seat, from the centre.</param>
    public Vector3? FreeDoor(float seat)
    {
        var left = characterCreator.Position;
        var right = left with { X = -left.X };
        return seat <= 0 && IsFree(left) ? left : seat >= 0 && IsFree(right) ? right : null;
    }

    bool IsFree(Vector3 door)
    {
        foreach (var guest in guests)
            if (guest.Door == door)
                return false;
        return true;
    }

    void Invite(int slot, float pause = 0)
    {
        var guest = customer.GameObject.Clone(characters.GetChild(slot)).GetComponent<CharacterMono>()!;
        guest.Transform.Position = characterCreator.Position;
        guest.GameObject.SetActive(true);
        guest.SetData(slot, GameControl.I!.Level.CharacterAt(slot));
        guests.Add(guest);
        guest.DOEnter(pause);
    }

    void OnOpened(int box)
    {
        if (BoxControl.IsCommitBox(box))
            Invite(BoxControl.OrderOfBox(box), GameControl.TimeToUnlock);
    }

    void OnNextOrder(object[] args) => At((int)args[0])?.DOExit();
}
