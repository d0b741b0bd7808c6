using System.Collections.ObjectModel;

namespace Zoqa.Level;

/// <summary>The tutorial as the board and its orders see it. These answers are those of a player who knows the game.</summary>
public interface ITutorial
{
    static ITutorial Current { get; set; } = new Over();

    bool GuideIsOver => true;

    /// <summary>Slots are open as the tutorial wants them, not as they are saved.</summary>
    bool ShowsOwnBoard => false;

    /// <summary>The drink of the very first order; 0 leaves it to chance.</summary>
    int FirstMilkTea => 0;

    /// <summary>Who comes next; 0 leaves it to chance.</summary>
    int NextGuest() => 0;

    /// <summary>The cards that lie on the board when a level begins, by box.</summary>
    IReadOnlyDictionary<int, int[]> FirstCards => ReadOnlyDictionary<int, int[]>.Empty;

    /// <summary>The cards of the next deal by box, when the tutorial fixes them. They are a gift, and none of those that wait.</summary>
    IReadOnlyDictionary<int, int[]>? FixedDeal => null;

    /// <summary>The player raised cards of this box, put some into it, or opened it.</summary>
    void OnBoxUsed(int box) { }

    /// <summary>The player wants to be shown how it goes.</summary>
    void OnStarted() { }

    sealed class Over : ITutorial;
}
