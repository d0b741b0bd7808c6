using System.Collections.ObjectModel;

namespace Zoqa.Level;

/// <summary>
/// What the board and the orders need from the tutorial. The default implementations are for players who have finished it.
/// </summary>
public interface ITutorial
{
    static ITutorial Current { get; set; } = new Over();

    bool GuideIsOver => true;

    /// <summary>Whether the tutorial is telling the player what to do. It is false while the player tries on their own.</summary>
    bool LeadsPlayer => !GuideIsOver;

    /// <summary>
    /// Whether the locked slots and the tools are visible. The tutorial can begin with only the cards and a guest.
    /// </summary>
    bool ShowsShop => true;

    /// <summary>The drink of the very first order; 0 for a random one.</summary>
    int FirstMilkTea => 0;

    /// <summary>Returns the next guest; 0 for a random one.</summary>
    int NextGuest() => 0;

    /// <summary>The cards that are on the board at the start of a level, by slot.</summary>
    IReadOnlyDictionary<int, int[]> FirstCards => ReadOnlyDictionary<int, int[]>.Empty;

    /// <summary>The cards of the next deal, by slot; null for random ones. They are not taken from the waiting cards.</summary>
    IReadOnlyDictionary<int, int[]>? FixedDeal => null;

    /// <summary>Called after an action of the player on the board.</summary>
    /// <param name="place">The number of the slot, or of another place such as <see cref="LevelModel.Bin"/>.</param>
    void OnAction(BoardAction action, int place = LevelModel.Bin) { }

    /// <summary>Seconds by which the first reward is delayed, so that the player can see the first drink being served.</summary>
    float FirstRewardDelay => 0;

    /// <summary>
    /// Whether the tutorial is still showing how the first drink is made. The guest waits until it is finished.
    /// </summary>
    bool IsPouring => false;

    /// <summary>Lets the tutorial hand a finished drink to the guest, with a special animation.</summary>
    /// <param name="take">Makes the guest take the drink. The tutorial calls it at the end of the animation.</param>
    /// <returns>Whether the tutorial hands over the drink. If not, the caller has to.</returns>
    bool Serve(Delivery delivery, Action take) => false;

    /// <summary>Called when an ingredient was delivered to a guest.</summary>
    void OnDelivered(Delivery delivery) { }

    /// <summary>Called when the player has given a guest more cards than the ingredient needed. The surplus is lost.</summary>
    void OnSurplus(int cards) { }

    /// <summary>Called when the player sees an order for any ingredients.</summary>
    void OnAnyOrder() { }

    /// <summary>Called when the board is jammed, but the player can afford another slot.</summary>
    void OnJammed(int slot) { }

    sealed class Over : ITutorial;
}
