namespace Zoqa.Festivals;

/// <summary>A quest of a festival or a fair.</summary>
public interface IQuest
{
    string Text { get; }

    int Progress { get; }

    int Goal { get; }

    RewardData Reward { get; }

    bool IsClaimed { get; }

    /// <summary>Whether the player can collect the reward now.</summary>
    sealed bool CanClaim => !IsClaimed && Progress >= Goal;

    /// <summary>Gives the player the reward, unless they already have it.</summary>
    /// <returns>The reward, which the caller has to show.</returns>
    IReadOnlyList<RewardData> Claim();

    /// <summary>Leads the player to the place where they can do the quest. The list of quests is already closed.</summary>
    void OpenPlace();
}
