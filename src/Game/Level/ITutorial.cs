using System.Collections.ObjectModel;

namespace Zoqa.Level;

/// <summary>The tutorial as the board and its orders see it. These answers are those of a player who knows the game.</summary>
public interface ITutorial
{
    static ITutorial Current { get; set; } = new Over();

    bool GuideIsOver => true;

    /// <summary>It shows what to do; off while the player finds out himself.</summary>
    bool LeadsPlayer => !GuideIsOver;

    /// <summary>Off while there are only the cards and a guest to be seen: no locks, no tools.</summary>
    bool ShowsShop => true;

    /// <summary>The drink of the very first order; 0 leaves it to chance.</summary>
    int FirstMilkTea => 0;

    /// <summary>Who comes next; 0 leaves it to chance.</summary>
    int NextGuest() => 0;

    /// <summary>The cards that lie on the board when a level begins, by box.</summary>
    IReadOnlyDictionary<int, int[]> FirstCards => ReadOnlyDictionary<int, int[]>.Empty;

    /// <summary>The cards of the next deal by box, when the tutorial fixes them. They are a gift, and none of those that wait.</summary>
    IReadOnlyDictionary<int, int[]>? FixedDeal => null;

    /// <summary>The player has done something.</summary>
    /// <param name="place">The box that he did it with, or <see cref="LevelModel.Bin"/>.</param>
    void OnAction(BoardAction action, int place = LevelModel.Bin) { }

    /// <summary>Until the first drink has been admired, in seconds.</summary>
    float JoyTime => 0;

    /// <summary>The first drink is still on its way to a guest who watches how it is made.</summary>
    bool IsPouring => false;

    /// <summary>Hands a finished drink over itself, and lets the guest take it then.</summary>
    /// <returns>Whether it does.</returns>
    bool Serve(Delivery delivery, Action take) => false;

    /// <summary>A guest has got an ingredient.</summary>
    void OnDelivered(Delivery delivery) { }

    /// <summary>He keeps so many cards that it did not need.</summary>
    void OnPresent(int cards) { }

    /// <summary>The player sees that a guest takes any cards, as long as they match.</summary>
    void OnAnyOrder() { }

    /// <summary>The cards lead no further, but the player can open this slot.</summary>
    void OnJammed(int slot) { }

    sealed class Over : ITutorial;
}
