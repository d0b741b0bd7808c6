namespace Zoqa.Festivals;

/// <summary>Something to do during a festival, and what it earns.</summary>
public interface IQuest
{
    string Text { get; }

    int Progress { get; }

    int Goal { get; }

    RewardData Reward { get; }

    bool IsClaimed { get; }

    /// <summary>It is done, and its reward waits.</summary>
    sealed bool CanClaim => !IsClaimed && Progress >= Goal;

    /// <summary>Gives the reward. What was claimed before gives nothing.</summary>
    /// <returns>What the player has got, and has yet to see.</returns>
    IReadOnlyList<RewardData> Claim();

    /// <summary>Leads to where it can be done. The list is closed then.</summary>
    void Go();
}
